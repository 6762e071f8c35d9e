import { SceneConst as S } from '#config/battle/sceneConst.table'
import { isBoss } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, UNIT, WHOLE } from '../shares'
import type { SkillItem } from '../skill/skillItem'
import { type CarriedRule, carried, lasting, ruleFor } from './entries'

/** The hit that the terms of the damage formula are worked out for. */
interface Hit {
  readonly attacker: RoleInfo
  readonly target: RoleInfo
  readonly skill: SkillItem | null
  /** The damage after defence, hurt rate and crit, before all other factors. */
  readonly plainHurt: number
}

type Term = CarriedRule<[hit: Hit], number>

interface Share {
  readonly rate: number
  /** Most of the term, as a share of the attacker's attack. */
  readonly most?: number
}

const attackCap = (most: number, hit: Hit) => exactShare(hit.attacker.getAttack(), most)

function capped(base: number, { rate, most = 0 }: Share, hit: Hit, hasCap = true): number {
  const amount = exactShare(base, rate)
  return hasCap && most > 0 ? Math.min(amount, attackCap(most, hit)) : amount
}

/** Damage that is added before the factors. */
const EXTRA_HURT: readonly Term[] = [
  ruleFor(S.skill_effect_hurt_max_hp, (share, hit) => capped(hit.target.getTotalHp(), share, hit)),
  ruleFor(S.skill_effect_hurt_lose_hp, (share, hit) => capped(hit.target.getNowLoseHp(), share, hit)),
  ruleFor(S.skill_effect_hurt_current_hp, (share, hit) => capped(hit.target.getCurrentHp(), share, hit)),
  ruleFor(S.skill_effect_hurt_self_max_hp, (share, hit) => capped(hit.attacker.getTotalHp(), share, hit)),
  ruleFor(S.skill_effect_hurt_self_current_hp, (share, hit) => capped(hit.attacker.getCurrentHp(), share, hit)),
  ruleFor(S.skill_effect_shield_to_hurt, (share, hit) => {
    const ownShield = hit.attacker.buffInfo.getShieldValueByReleaserId(hit.attacker.objId)
    return capped(ownShield, share, hit, isBoss(hit.target))
  }),
  ruleFor(S.skill_effect_incidental_hp_by_fear, ({ rate, most }, hit) => {
    const fear = hit.target.getFear()
    return fear > 0 ? Math.min(exactShare(hit.target.getTotalHp(), rate * fear), attackCap(most, hit)) : 0
  }),
]

/** What raises the final factor, in ten-thousandths. */
const FINAL_ADD: readonly Term[] = [
  ruleFor(S.skill_effect_low_hp_add_hurt, ({ hp, rate }, { target }) => (target.getHpRate() <= hp ? rate : 0)),
  ruleFor(S.skill_effect_same_skill_hurt_add, ({ rate }) => rate),
  ruleFor(S.skill_effect_add_hurt_by_buff, ({ state, ratePerLevel }, { target }) => {
    const [buff] = target.buffInfo.getBuffListBySpecialState(state)
    return buff ? buff.buffLevel * ratePerLevel : 0
  }),
  ruleFor(S.skill_effect_shield_add_hurt, ({ rate }, { target }) => (target.getCurrentShield() > 0 ? rate : 0)),
]

/** What the target takes off the final factor, in ten-thousandths. */
const FINAL_ANTI: readonly Term[] = [
  ruleFor(S.skill_effect_font_enemy_hurt_anti, ({ rate, effect = 0 }, { attacker, target }) => {
    if ((attacker.position.x - target.position.x) * target.scale.x <= 0) return 0
    target.showEffect(effect)
    return rate
  }),
  ruleFor(S.skill_effect_tiny_hurt_anti_hurt, ({ hurt, rate }, hit) =>
    hit.plainHurt * WHOLE < hurt * hit.target.getTotalHp() ? rate : 0,
  ),
  ruleFor(S.skill_effect_more_near_least_hurt, ({ distance, ratePerUnit, most }, { attacker, target }) => {
    const nearness = distance - attacker.distanceTo(target) * UNIT
    return nearness > 0 ? Math.min((nearness / UNIT) * ratePerUnit, most) : 0
  }),
]

/** Damage that is added after the factors. */
const FLAT_HURT: readonly Term[] = [
  ruleFor(S.skill_effect_storage_behit, (share, hit) => capped(hit.attacker.storageBehitHurt, share, hit, isBoss(hit.target))),
  ruleFor(S.skill_effect_hurt_by_skill_times, ({ rate, growth, bossRate }, { skill, target }) => {
    if (!skill) return 0
    const factor = Math.max(1, exactShare(skill.useTimes - 1, growth))
    return exactShare(target.getTotalHp(), rate) * factor * (isBoss(target) ? bossRate / WHOLE : 1)
  }),
]

function sum(terms: readonly Term[], entriesOf: typeof carried, role: RoleInfo, hit: Hit): number {
  let total = 0
  for (const { code, rule } of terms) for (const values of entriesOf(role, code)) total += rule(values, hit)
  return total
}

export const getExtraHurt = (hit: Hit): number => sum(EXTRA_HURT, carried, hit.attacker, hit)

export const getFlatHurt = (hit: Hit): number =>
  hit.attacker.getPropertys().leaderHurt + sum(FLAT_HURT, carried, hit.attacker, hit)

/** Can be negative: the least damage of the whole formula covers that. */
export function getFinalFactor(hit: Hit): number {
  const { attacker, target } = hit
  const add = attacker.getPropertys().finalHurtAdd + sum(FINAL_ADD, carried, attacker, hit) / WHOLE
  const anti = target.getPropertys().finalHurtAnti + sum(FINAL_ANTI, lasting, target, hit) / WHOLE
  return 1 + add - anti
}
