import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { RoleInfo } from '../../fighter/roleInfo'
import { exactShare, shareOf } from '../../shares'
import { eachTarget, type SkillEffects } from '../skillPhase'

const healBy = (measure: (target: RoleInfo, user: RoleInfo) => number) =>
  eachTarget((target, [, ratio], phase) => phase.heal(target, shareOf(measure(target, phase.user), ratio)))

const healByLastHurt = eachTarget((target, [, ratio], phase) =>
  phase.heal(target, exactShare(Math.abs(phase.user.lastTotalTargetHurt), ratio)),
)

/** Heals, anger and lasting gains. */
export const RECOVERY_EFFECTS: SkillEffects = {
  [S.skill_effect_recover_target_lost_hp]: healBy(target => target.getNowLoseHp()),
  [S.skill_effect_recover_self_attack_hp]: healBy((_, user) => user.getAttack()),
  [S.skill_effect_recover_target_max_hp]: healBy(target => target.getTotalHp()),
  [S.skill_effect_recover_self_max_hp]: healBy((_, user) => user.getTotalHp()),

  [S.skill_effect_last_skill_hurt_to_hp]: (phase, entry) => {
    healByLastHurt(phase, entry)
    phase.user.lastTotalTargetHurt = 0
  },

  [S.skill_effect_add_enegy_by_value]: eachTarget((target, [, anger], phase) => phase.addAnger(target, anger)),

  [S.skill_effect_add_enegy_by_percent]: eachTarget((target, [, ratio], phase) =>
    phase.addAnger(target, shareOf(target.getAnger(), ratio)),
  ),

  [S.skill_effect_special_cost_enegy]: eachTarget((target, [, leastCost], phase) => {
    if (target.getIsDead()) return
    const missing = S.ANGER_LIMIT - target.getAnger()
    phase.addAnger(target, missing)
    phase.addAnger(phase.user, -Math.max(missing, leastCost))
  }),

  [S.skill_effect_add_dead_property]: eachTarget((target, [, ratio], phase) => {
    const main = phase.getMainTarget()
    if (!main) return
    target.getPropertys().processBuffOrSkillData([
      [PropertyId.attack, shareOf(main.getBaseAttack(), ratio)],
      [PropertyId.defence, shareOf(main.getBaseDefence(), ratio)],
    ])
  }),
}
