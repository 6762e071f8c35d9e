import { NumType } from '#config/battle/numType'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { BloodValue } from '../bloodValue'
import { countBuffsFrom, hasBuff } from '../buff/fighterBuffs'
import { isMagic } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { truncate, WHOLE } from '../shares'
import type { SkillItem } from '../skill/skillItem'
import { carried, sumOfRates } from './entries'
import { getExtraHurt, getFinalFactor, getFlatHurt } from './hurtModifiers'

const DEFENCE_WEIGHT = 5
const LEAST_HURT_RATE = 0.2
const LEAST_KIND_FACTOR = 0.05
const LEAST_POWER_FACTOR = 0.001
const BLOCK_FACTOR = 0.5
/** The least damage of a hit, as a share of the attacker's base attack. */
const LEAST_HURT_SHARE = 0.01
const SMALL_CRIT_LEAD = 0.3
const LARGEST_CRIT_BONUS = 0.75

/** The property against each career, from career 1 on. */
const CAREER_ADD = ['addRoletype1', 'addRoletype2', 'addRoletype3', 'addRoletype4', 'addRoletype5', 'addRoletype6'] as const
const CAREER_ANTI = [
  'antiRoletype1',
  'antiRoletype2',
  'antiRoletype3',
  'antiRoletype4',
  'antiRoletype5',
  'antiRoletype6',
] as const

function ignoresDefence(attacker: RoleInfo, target: RoleInfo): boolean {
  const chances = carried(attacker, S.skill_effect_ignore_defence_rate)
  if (chances.length > 0 && target.sceneInfo.succeeds(chances.reduce((sum, { chance }) => sum + chance, 0))) return true
  const [limit] = carried(attacker, S.skill_effect_ignore_defence_by_low_hp)
  return !!limit && target.getHpRate() <= limit.hp
}

function getBaseHurt(attacker: RoleInfo, target: RoleInfo, coefficient: number): number {
  const power = attacker.getAttack() * coefficient
  const defence = ignoresDefence(attacker, target) ? 0 : target.getDefence()
  return (power * power) / (power + DEFENCE_WEIGHT * (defence > 0 ? defence : 1))
}

function getHurtRate(attacker: RoleInfo, target: RoleInfo): number {
  let change = 0
  const grudges = carried(attacker, S.buff_effect_add_hurt_by_releaser)
  if (grudges.length > 0) change += countBuffsFrom(attacker, S.buff_effect_add_hurt_by_releaser, target) * sumOfRates(grudges)
  change += carried(attacker, S.skill_effect_add_hurtRate_by_has_buff).find(({ group }) => hasBuff(target, group))?.rate ?? 0
  for (const { role, rate } of carried(attacker, S.skill_effect_sub_hurt_at_roleId)) if (attacker.isSelfTemp(role)) change -= rate
  return Math.max(LEAST_HURT_RATE, 1 + attacker.getPropertys().hurtAdd - target.getPropertys().hurtAnti + change / WHOLE)
}

function rollCrit(attacker: RoleInfo, target: RoleInfo): boolean {
  const chance = attacker.getPropertys().critical - target.getPropertys().criticalAnti
  const isCrit = chance > target.sceneInfo.random() || attacker.maskCritAttack
  attacker.maskCritAttack = false
  return isCrit
}

function getCritFactor(attacker: RoleInfo, target: RoleInfo): number {
  // Rounded to table precision, or 0.4 - 0.1 would fall on the wrong side of the step at 0.3.
  const lead = Math.round((attacker.getPropertys().criticalAdd - target.getPropertys().criticalAddAnti) * 1e8) / 1e8
  const bonus = Math.abs(lead) <= SMALL_CRIT_LEAD ? lead / 2 : lead * 2
  return 2 + Math.min(LARGEST_CRIT_BONUS, Math.max(-LARGEST_CRIT_BONUS, bonus))
}

function getTypeFactor(attacker: RoleInfo, target: RoleInfo): number {
  const ofAttacker = attacker.getPropertys()
  const ofTarget = target.getPropertys()
  return Math.max(
    LEAST_KIND_FACTOR,
    1 + (isMagic(attacker) ? ofAttacker.magicAdd - ofTarget.magicAnti : ofAttacker.physicAdd - ofTarget.physicAnti),
  )
}

function getCareerFactor(attacker: RoleInfo, target: RoleInfo): number {
  const add = CAREER_ADD[(target.template?.career ?? 0) - 1]
  const anti = CAREER_ANTI[(attacker.template?.career ?? 0) - 1]
  return Math.max(LEAST_KIND_FACTOR, 1 + (add ? attacker.getPropertys()[add] : 0) - (anti ? target.getPropertys()[anti] : 0))
}

/** A fighter without power, such as the elf carrier, is compared with nobody. */
function getPowerFactor(attacker: RoleInfo, target: RoleInfo): number {
  const power = attacker.fight
  const targetPower = target.fight
  if (!target.sceneInfo.settings.usesPowerFactor || power <= 0 || targetPower <= 0) return 1
  return power >= targetPower
    ? 1 + (power / targetPower - 1) * 2
    : Math.max(LEAST_POWER_FACTOR, 1 - (targetPower / power - 1) * 2)
}

function rollBlock(attacker: RoleInfo, target: RoleInfo): boolean {
  const chance = target.getPropertys().blocking - attacker.getPropertys().breakdown
  return chance > 0 && target.sceneInfo.random() <= chance
}

/** The factor on damage that enemies deal. Only the stage loop sets it. */
function getWaveFactor(attacker: RoleInfo, target: RoleInfo): number {
  return attacker.isEnemy && !target.isEnemy ? Math.max(1, target.sceneInfo.enemyHurtAddRate) : 1
}

/** One hit, before the target's defences. `attacker` is a final owner. */
export function calculateOneTimeHurt(
  attacker: RoleInfo,
  target: RoleInfo,
  coefficient: number,
  skill: SkillItem | null,
): BloodValue {
  if (!attacker.template) {
    console.log('攻击者模板空', attacker.objId, attacker.objType)
    return new BloodValue(NumType.common, 0)
  }
  const rated = getBaseHurt(attacker, target, coefficient) * getHurtRate(attacker, target)
  const isCrit = rollCrit(attacker, target)
  const hit = { attacker, target, skill, plainHurt: isCrit ? rated * getCritFactor(attacker, target) : rated }
  const isBlocked = rollBlock(attacker, target)

  let factor = getTypeFactor(attacker, target) * getCareerFactor(attacker, target) * getPowerFactor(attacker, target)
  factor *= (isBlocked ? BLOCK_FACTOR : 1) * getFinalFactor(hit)
  const hurt = ((hit.plainHurt + getExtraHurt(hit)) * factor + getFlatHurt(hit)) * getWaveFactor(attacker, target)

  const kind = isCrit ? NumType.crit : isBlocked ? NumType.duck : NumType.common
  return new BloodValue(kind, -truncate(Math.max(1, attacker.getBaseAttack() * LEAST_HURT_SHARE, hurt)))
}
