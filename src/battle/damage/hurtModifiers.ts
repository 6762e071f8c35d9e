import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, UNIT, WHOLE } from '../shares'
import type { SkillItem } from '../skill/skillItem'
import { carried, hpRate, isBoss, lasting, showEffectOn } from './entries'

/** The hit that the terms of the damage formula are worked out for. */
interface Hit {
  readonly attacker: RoleInfo
  readonly target: RoleInfo
  readonly skill: SkillItem | null
  /** The damage after defence, hurt rate and crit, before all other factors. */
  readonly plainHurt: number
}

interface Term {
  readonly code: number
  /** What one entry of the code adds to the sum. */
  readonly amount: (entry: EffectEntry, hit: Hit) => number
}

const term = (code: number, amount: Term['amount']): Term => ({ code, amount })

const attackCap = (entry: EffectEntry, hit: Hit) => exactShare(hit.attacker.getAttack(), entry[2])

/** Value 1 is a share of the base; value 2, when given, caps it at that share of the attack. */
function capped(base: number, entry: EffectEntry, hit: Hit, hasCap = true): number {
  const amount = exactShare(base, entry[1])
  return hasCap && entry[2] > 0 ? Math.min(amount, attackCap(entry, hit)) : amount
}

/** Damage that is added before the factors. */
const EXTRA_HURT: readonly Term[] = [
  term(S.skill_effect_hurt_max_hp, (entry, hit) => capped(hit.target.getTotalHp(), entry, hit)),
  term(S.skill_effect_hurt_lose_hp, (entry, hit) => capped(hit.target.getNowLoseHp(), entry, hit)),
  term(S.skill_effect_hurt_current_hp, (entry, hit) => capped(hit.target.getCurrentHp(), entry, hit)),
  term(S.skill_effect_hurt_self_max_hp, (entry, hit) => capped(hit.attacker.getTotalHp(), entry, hit)),
  term(S.skill_effect_hurt_self_current_hp, (entry, hit) => capped(hit.attacker.getCurrentHp(), entry, hit)),
  term(S.skill_effect_shield_to_hurt, (entry, hit) => {
    const ownShield = hit.attacker.buffInfo.getShieldValueByReleaserId(hit.attacker.objId)
    return capped(ownShield, entry, hit, isBoss(hit.target))
  }),
  term(S.skill_effect_incidental_hp_by_fear, (entry, hit) => {
    const fear = hit.target.getFear()
    return fear > 0 ? Math.min(exactShare(hit.target.getTotalHp(), entry[1] * fear), attackCap(entry, hit)) : 0
  }),
]

/** What raises the final factor, in ten-thousandths. */
const FINAL_ADD: readonly Term[] = [
  term(S.skill_effect_low_hp_add_hurt, (entry, { target }) => (hpRate(target) <= entry[1] ? entry[2] : 0)),
  term(S.skill_effect_same_skill_hurt_add, entry => entry[1]),
  term(S.skill_effect_add_hurt_by_buff, (entry, { target }) => {
    const [buff] = target.buffInfo.getBuffListBySpecialState(entry[1])
    return buff ? buff.buffLevel * entry[2] : 0
  }),
  term(S.skill_effect_shield_add_hurt, (entry, { target }) => (target.getCurrentShield() > 0 ? entry[1] : 0)),
]

/** What the target takes off the final factor, in ten-thousandths. */
const FINAL_ANTI: readonly Term[] = [
  term(S.skill_effect_font_enemy_hurt_anti, (entry, { attacker, target }) => {
    if ((attacker.position.x - target.position.x) * target.scale.x <= 0) return 0
    showEffectOn(target, entry[2])
    return entry[1]
  }),
  term(S.skill_effect_tiny_hurt_anti_hurt, (entry, hit) =>
    hit.plainHurt * WHOLE < entry[1] * hit.target.getTotalHp() ? entry[2] : 0,
  ),
  term(S.skill_effect_more_near_least_hurt, (entry, { attacker, target }) => {
    const nearness = entry[1] - attacker.distanceTo(target) * UNIT
    return nearness > 0 ? Math.min((nearness / UNIT) * entry[2], entry[3]) : 0
  }),
]

/** Damage that is added after the factors. */
const FLAT_HURT: readonly Term[] = [
  term(S.skill_effect_storage_behit, (entry, hit) => capped(hit.attacker.storageBehitHurt, entry, hit, isBoss(hit.target))),
  term(S.skill_effect_hurt_by_skill_times, (entry, { skill, target }) => {
    if (!skill) return 0
    const growth = Math.max(1, exactShare(skill.useTimes - 1, entry[2]))
    return exactShare(target.getTotalHp(), entry[1]) * growth * (isBoss(target) ? entry[3] / WHOLE : 1)
  }),
]

function sum(terms: readonly Term[], entriesOf: typeof carried, role: RoleInfo, hit: Hit): number {
  let total = 0
  for (const { code, amount } of terms) for (const entry of entriesOf(role, code)) total += amount(entry, hit)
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
