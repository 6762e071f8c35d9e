import { SceneConst as S } from '#config/battle/sceneConst.table'
import { doCheckUseSkillByFearValue } from '../../damage/hpLoss'
import { WHOLE } from '../../shares'
import { eachTarget, type SkillEffects } from '../skillPhase'

/** Runs after the hits, so that they meet the fear from before the phase. */
export const changeFear = eachTarget((target, [, chance, change], { user, scene }) => {
  if (!scene.succeeds(chance)) return
  const rate = user.addFearValueRate
  target.setFear(target.getFear() + (change > 0 && rate > 0 ? Math.floor(change * (1 + rate)) : change))
  doCheckUseSkillByFearValue(user, target)
})

export const FEAR_EFFECTS: SkillEffects = {
  [S.skill_effect_set_enemy_fear_value]: eachTarget((target, entry) => {
    target.currentFearData = entry
    target.setFear(0, entry[1])
  }),

  [S.skill_effect_set_target_fear]: (phase, entry) => {
    phase.fearChange = entry
  },

  [S.skill_effect_set_target_fear_rate]: ({ user }, [, ratio]) => {
    user.addFearValueRate = ratio / WHOLE
  },

  [S.skill_effect_add_coffient_by_fear]: (phase, [, coefficient]) => {
    phase.fearCoefficient = coefficient
  },

  [S.skill_effect_set_current_target_count]: ({ user, targets }) => {
    user.currentHitCount = targets.length
  },

  [S.skill_effect_must_fail_to_use_big_skill]: eachTarget((target, entry, { user }) => {
    target.useFailBigSkillBy252 = [user.objId, entry]
  }),
}
