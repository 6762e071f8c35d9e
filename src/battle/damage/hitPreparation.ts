import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { shareOf, UNIT, WHOLE } from '../shares'
import { type CarriedRule, carried, ruleFor } from './entries'

const lostRate = (role: RoleInfo) => WHOLE - role.getHpRate()

function hasEnemyWithin(fighter: RoleInfo, radius: number): boolean {
  const list = fighter.sceneInfo.sceneObjList
  return list.getInCircleObjList(list.getEnemyList(fighter, { summons: true }), fighter, radius).length > 0
}

/** Properties that a fighter has for one hit because of its own state. */
const OWN_PROPERTIES: readonly CarriedRule<[fighter: RoleInfo], EffectEntry | null>[] = [
  ruleFor(S.skill_effect_low_hp_affect_property, ({ property, value }, fighter) => [property, shareOf(value, lostRate(fighter))]),
  ruleFor(S.skill_effect_near_no_enemy_add_property, ({ radius, property, value }, fighter) =>
    hasEnemyWithin(fighter, radius / UNIT) ? null : [property, value],
  ),
]

/** Raw `hurtAdd` that a fighter has because of the state of its target. */
const HURT_ADDS: readonly CarriedRule<[fighter: RoleInfo, target: RoleInfo], number>[] = [
  ruleFor(S.skill_effect_target_hp_lose_addHurt, ({ step, rate }, _, target) => Math.floor(lostRate(target) / step) * rate),
  ruleFor(S.skill_effect_target_in_center_dis_addHurt, ({ depth, rate }, fighter, target) =>
    Math.abs(fighter.position.z - target.position.z) <= depth / UNIT ? rate : 0,
  ),
  ruleFor(
    S.skill_effect_target_enegy_addHurt,
    ({ step, rate }, _, target) => ((WHOLE * target.getAnger()) / S.ANGER_LIMIT / step) * rate,
  ),
]

/** Replaces the fighter's per-hit properties by those for the next hit or heal. */
export function calculateRealTimeData(fighter: RoleInfo, target: RoleInfo | null): void {
  const properties = fighter.getPropertys()
  properties.clearRealNormalList()
  if (fighter.nextAttackAddProp) properties.addForHit(fighter.nextAttackAddProp)
  for (const { code, rule } of OWN_PROPERTIES) {
    const entries = carried(fighter, code)
    for (let i = 0; i < entries.length; i++) {
      const property = rule(entries[i], fighter)
      if (property) properties.addForHit(property)
    }
  }
  if (target) {
    for (const { code, rule } of HURT_ADDS) {
      const entries = carried(fighter, code)
      for (let i = 0; i < entries.length; i++) properties.addForHit([PropertyId.hurtAdd, rule(entries[i], fighter, target)])
    }
  }
  properties.updateRealTimeList()
}
