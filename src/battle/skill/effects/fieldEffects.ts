/*
 * Puts monsters and area objects on the field, removes areas, swaps places and plays a leader
 * effect. The four summoning effects share one function and differ just in placement, and the work
 * goes to the skill controller or the scene. Removing the user is merely flagged on the phase, so
 * the rest of the phase can still use that fighter.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { PhaseRules, SkillPhase } from '../skillPhase'
import { Placement, type SummonOrder } from '../summons'

/**
 * The placement comes after the spread, so nothing in the effect's values can override it.
 */
const summon =
  (placement: Placement) =>
  (values: Omit<SummonOrder, 'placement'>, { controller, targets }: SkillPhase) =>
    controller.addMonster(targets, { ...values, placement })

/** Effects that put something on the field, take it off or move it. */
export const FIELD_EFFECTS: PhaseRules<'skill/effects/fieldEffects'> = {
  [S.skill_effect_create_monster]: summon(Placement.inFront),
  [S.skill_effect_create_monster_ahead]: summon(Placement.behind),
  [S.skill_effect_set_call_mons_default]: summon(Placement.fixedPoint),
  [S.skill_effect_create_monster_at_targetpoint]: summon(Placement.onTarget),

  [S.skill_effect_create_aoe]: ({ aoe }, { controller, targets }) => controller.addAoe(targets, aoe),

  [S.skill_effect_remove_aoe_by_self]: ({ aoe }, { scene: { sceneAoeList }, user }) => {
    // Areas are found by aoe id and owner but removed by their own object id, so another fighter's
    // area of the same kind stays.
    const area = sceneAoeList.getAoeByOwner(aoe, user.objId)
    if (area) sceneAoeList.removeAoe(area.objId)
  },

  [S.skill_effect_remove_self]: (_, phase) => {
    phase.userLeaves = true
  },

  [S.skill_effect_change_pos_by_target]: (_, { user, scene, targets: [target] }) => {
    if (!target || target.getIsLowCombat() || user.getIsLowCombat()) return
    // Both numbers are copied first, because the user has already moved when the target is given
    // its old place.
    const { x, z } = user.position
    user.setPosition(target.position.x, target.position.z)
    target.setPosition(x, z)
    scene.observer.placesSwapped(user, target)
  },

  [S.skill_effect_leader_play]: ({ effect, sex, effectOfSex = 0 }, { user, scene }) =>
    user.createSpecialEffectAction(S.skillData_behit_effect, [scene.userSex === sex ? effectOfSex : effect, 0], user, user),
}
