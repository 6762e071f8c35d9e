/*
 * Restores health and anger and grants lasting attack and defence. The healing effects share one
 * shape: a measured amount, such as lost or total health, is cut to the effect's rate and credited
 * to the user. Healing from damage instead draws on the total that the hit code sums up on the
 * user, and so has to follow those hits.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { doAngerAction } from '../../damage/anger'
import type { RoleInfo } from '../../fighter/roleInfo'
import { exactShare, shareOf } from '../../shares'
import { eachTarget, type PhaseRules } from '../skillPhase'

type Rate = { readonly rate: number }

const healBy = (measure: (target: RoleInfo, user: RoleInfo) => number) =>
  eachTarget<Rate>((target, { rate }, { user }) => target.changeHp(shareOf(measure(target, user), rate), user))

const healByLastHurt = eachTarget<Rate>((target, { rate }, { user }) =>
  target.changeHp(exactShare(Math.abs(user.lastTotalTargetHurt), rate), user),
)

/** Heals, anger and lasting gains. */
export const RECOVERY_EFFECTS: PhaseRules<'skill/effects/recoveryEffects'> = {
  [S.skill_effect_recover_target_lost_hp]: healBy(target => target.getNowLoseHp()),
  [S.skill_effect_recover_self_attack_hp]: healBy((_, user) => user.getAttack()),
  [S.skill_effect_recover_target_max_hp]: healBy(target => target.getTotalHp()),
  [S.skill_effect_recover_self_max_hp]: healBy((_, user) => user.getTotalHp()),

  [S.skill_effect_last_skill_hurt_to_hp]: (values, phase) => {
    // Zeroed after the loop over the targets, so they all heal from the same total and the next
    // use does not count this damage again.
    healByLastHurt(values, phase)
    phase.user.lastTotalTargetHurt = 0
  },

  [S.skill_effect_add_enegy_by_value]: eachTarget((target, { anger }) => doAngerAction(target, anger)),

  [S.skill_effect_add_enegy_by_percent]: eachTarget((target, { rate }) =>
    doAngerAction(target, shareOf(target.getAnger(), rate)),
  ),

  [S.skill_effect_special_cost_enegy]: eachTarget((target, { leastCost }, phase) => {
    if (target.getIsDead()) return
    // The target is filled up and the user pays the same, but at least leastCost: with leastCost
    // 500, a gap of 300 costs 500 and a gap of 800 costs 800. This is charged per living target.
    const missing = S.ANGER_LIMIT - target.getAnger()
    doAngerAction(target, missing)
    doAngerAction(phase.user, -Math.max(missing, leastCost))
  }),

  [S.skill_effect_add_dead_property]: eachTarget((target, { rate }, phase) => {
    // The gain is a share of the main target's base values, not of the receiver's own, and without
    // a main target nothing is granted.
    const main = phase.getMainTarget()
    if (!main) return
    target.getPropertys().processBuffOrSkillData([
      [PropertyId.attack, shareOf(main.getBaseAttack(), rate)],
      [PropertyId.defence, shareOf(main.getBaseDefence(), rate)],
    ])
  }),
}
