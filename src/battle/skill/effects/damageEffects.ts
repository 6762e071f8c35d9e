/*
 * Works out how hard and how often a phase hits, before the hits are dealt. The handlers write to
 * the phase: shares of WHOLE add up in phase.coefficient, while hitCount and the element
 * coefficient are overwritten by the last effect to set them. The hit code then reads these for
 * its targets, so the effects have to run first. Shadow counts differ in that they stay on the
 * user between phases.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getVector3Distance } from '#core/math/geometry'
import { toDoKill } from '../../damage/hpChange'
import { UNIT, WHOLE } from '../../shares'
import { SkillType } from '../skillItem'
import { eachTarget, type PhaseRules } from '../skillPhase'

/** The strength and number of a phase's hits. */
export const DAMAGE_EFFECTS: PhaseRules<'skill/effects/damageEffects'> = {
  [S.skill_effect_hurt_coffient]: ({ coefficient }, phase) => {
    phase.coefficient += coefficient / WHOLE
    phase.hitCount = 1
    phase.skipsRest = coefficient > 0 && phase.skill.skillType === SkillType.normal && phase.user.buffInfo.getIsMeihuo()
  },

  [S.skill_effect_add_hurt_by_distance]: ({ step, perStep, most }, phase) => {
    phase.hitCount = 1
    const main = phase.getMainTarget()
    if (!main) return
    // The distance is counted in rounded steps: 7.4 with steps of 2 gives 3.7, so 4 steps, and at
    // 500 per step with most 1500 the 2000 is cut to 1500.
    const steps = Math.round(getVector3Distance(phase.user.position, main.position) / (step / UNIT))
    phase.coefficient += Math.min(most, steps * perStep) / WHOLE
  },

  [S.skill_effect_add_coffient_by_enemy_count]: ({ count, coefficient }, phase) => {
    // Counted once per phase, so entries for different counts compare with the same number. The
    // match is exact: an entry for 2 adds nothing against 3 enemies.
    phase.enemyCount ??= phase.scene.sceneObjList.getEnemyALiveCount(phase.user)
    if (phase.enemyCount === count) phase.coefficient += coefficient / WHOLE
  },

  [S.skill_effect_add_coffient_by_skill]: ({ skill, coefficient }, phase) => {
    if (phase.skill.id === skill) phase.coefficient += coefficient / WHOLE
  },

  [S.skill_effect_add_coffient_by_flag]: ({ coefficient }, phase) => {
    phase.elementCoefficient = coefficient
  },

  [S.skill_effect_add_shadow_count]: ({ count, most }, { user }) => {
    user.shadowTotalCount = Math.min(most, user.shadowTotalCount + count)
  },

  [S.skill_effect_update_times_by_shadow]: (_, phase) => {
    phase.hitCount = phase.user.shadowTotalCount + 1
  },

  [S.skill_effect_next_attack_skill]: ({ property, value }, phase) => {
    phase.nextAttack = [property, value]
  },

  [S.skill_effect_need_play_behit]: (_, phase) => {
    phase.showBehit = true
  },

  [S.skill_effect_kill_to_compute_hurt]: eachTarget((target, _, { user }) => toDoKill(target, user)),
}
