import { SceneConst as S } from '#config/battle/sceneConst.table'
import { getVector3Distance } from '#core/math/geometry'
import { toDoKill } from '../../damage/hpChange'
import { UNIT, WHOLE } from '../../shares'
import { SkillType } from '../skillItem'
import { eachTarget, type SkillEffects } from '../skillPhase'

/** The strength and number of a phase's hits. */
export const DAMAGE_EFFECTS: SkillEffects = {
  [S.skill_effect_hurt_coffient]: (phase, [, coefficient]) => {
    phase.coefficient += coefficient / WHOLE
    phase.hitCount = 1
    phase.skipsRest = coefficient > 0 && phase.skill.skillType === SkillType.normal && phase.user.buffInfo.getIsMeihuo()
  },

  [S.skill_effect_add_hurt_by_distance]: (phase, [, step, perStep, cap]) => {
    phase.hitCount = 1
    const main = phase.getMainTarget()
    if (!main) return
    const steps = Math.round(getVector3Distance(phase.user.position, main.position) / (step / UNIT))
    phase.coefficient += Math.min(cap, steps * perStep) / WHOLE
  },

  [S.skill_effect_add_coffient_by_enemy_count]: (phase, [, count, coefficient]) => {
    phase.enemyCount ??= phase.scene.sceneObjList.getEnemyALiveCount(phase.user)
    if (phase.enemyCount === count) phase.coefficient += coefficient / WHOLE
  },

  [S.skill_effect_add_coffient_by_skill]: (phase, [, skillId, coefficient]) => {
    if (phase.skill.id === skillId) phase.coefficient += coefficient / WHOLE
  },

  [S.skill_effect_add_coffient_by_flag]: (phase, [, coefficient]) => {
    phase.elementCoefficient = coefficient
  },

  [S.skill_effect_add_shadow_count]: ({ user }, [, count, cap]) => {
    user.shadowTotalCount = Math.min(cap, user.shadowTotalCount + count)
  },

  [S.skill_effect_update_times_by_shadow]: phase => {
    phase.hitCount = phase.user.shadowTotalCount + 1
  },

  [S.skill_effect_next_attack_skill]: (phase, [, property, value]) => {
    phase.nextAttack = [property, value]
  },

  [S.skill_effect_need_play_behit]: phase => {
    phase.showBehit = true
  },

  [S.skill_effect_kill_to_compute_hurt]: eachTarget((target, _, { user }) => toDoKill(target, user)),
}
