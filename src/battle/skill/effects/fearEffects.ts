/*
 * Sets and changes the fear of targets and the fear figures that damage uses. A fear change is
 * only noted on the phase by its handler and applied later by changeFear, whereas setting a
 * target's fear to zero with a new maximum happens at once. The user's fear rate stays on the
 * fighter and boosts later increases.
 */
import type { EffectValues } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { doCheckUseSkillByFearValue } from '../../damage/hpLoss'
import { WHOLE } from '../../shares'
import { eachTarget, type PhaseRules } from '../skillPhase'

type FearChange = EffectValues<typeof S.skill_effect_set_target_fear>

/** Runs after the hits, so that they meet the fear from before the phase. */
export const changeFear = eachTarget<FearChange>((target, { chance, change }, { user, scene }) => {
  if (!scene.succeeds(chance)) return
  const rate = user.addFearValueRate
  // Only increases are boosted, and rounded down: a change of 15 at rate 0.5 adds 22, while -15
  // stays -15.
  target.setFear(target.getFear() + (change > 0 && rate > 0 ? Math.floor(change * (1 + rate)) : change))
  doCheckUseSkillByFearValue(user, target)
})

export const FEAR_EFFECTS: PhaseRules<'skill/effects/fearEffects'> = {
  [S.skill_effect_set_enemy_fear_value]: eachTarget((target, values) => {
    // Stored before setFear, so that anything the new value sets off finds this data in place.
    target.currentFearData = values
    target.setFear(0, values.most)
  }),

  [S.skill_effect_set_target_fear]: (values, phase) => {
    phase.fearChange = values
  },

  [S.skill_effect_set_target_fear_rate]: ({ rate }, { user }) => {
    user.addFearValueRate = rate / WHOLE
  },

  [S.skill_effect_add_coffient_by_fear]: ({ coefficient }, phase) => {
    phase.fearCoefficient = coefficient
  },

  [S.skill_effect_set_current_target_count]: (_, { user, targets }) => {
    user.currentHitCount = targets.length
  },

  [S.skill_effect_must_fail_to_use_big_skill]: eachTarget((target, values, { user }) => {
    target.useFailBigSkillBy252 = [user.objId, values]
  }),
}
