import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { EffectEntry } from '../../fighter/propertyData'
import type { SkillEffects, SkillPhase } from '../skillPhase'
import { Placement } from '../summons'

const summon =
  (placement: Placement) =>
  ({ controller, targets }: SkillPhase, [, roleId, count, most, life, offset, depth]: EffectEntry) =>
    controller.addMonster(targets, { roleId, count, most, life, offset, placement, depth })

/** Effects that put something on the field, take it off or move it. */
export const FIELD_EFFECTS: SkillEffects = {
  [S.skill_effect_create_monster]: summon(Placement.inFront),
  [S.skill_effect_create_monster_ahead]: summon(Placement.behind),
  [S.skill_effect_set_call_mons_default]: summon(Placement.fixedPoint),
  [S.skill_effect_create_monster_at_targetpoint]: ({ controller, targets }, [, roleId, count, most]) =>
    controller.addMonster(targets, { roleId, count, most, placement: Placement.onTarget }),

  [S.skill_effect_create_aoe]: ({ controller, targets }, [, aoeId]) => controller.addAoe(targets, aoeId),

  [S.skill_effect_remove_aoe_by_self]: ({ scene: { sceneAoeList }, user }, [, aoeId]) => {
    const aoe = sceneAoeList.getAoeByOwner(aoeId, user.objId)
    if (aoe) sceneAoeList.removeAoe(aoe.objId)
  },

  [S.skill_effect_remove_self]: phase => {
    phase.userLeaves = true
  },

  [S.skill_effect_change_pos_by_target]: ({ user, scene, targets: [target] }) => {
    if (!target || target.getIsLowCombat() || user.getIsLowCombat()) return
    const { x, z } = user.position
    user.setPosition(target.position.x, target.position.z)
    target.setPosition(x, z)
    scene.observer.placesSwapped(user, target)
  },

  [S.skill_effect_leader_play]: ({ user, scene }, [, , effectId, sex, effectOfSex]) =>
    user.createSpecialEffectAction(S.skillData_behit_effect, [scene.userSex === sex ? effectOfSex : effectId, 0], user, user),
}
