import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { EffectEntry } from '../fighter/propertyData'
import { PER_HIT } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { shareOf, UNIT, WHOLE } from '../shares'
import { carried, hpRate } from './entries'

/** The code of an effect with what one of its entries adds. */
interface Rule<Args extends unknown[], Result> {
  readonly code: number
  rule(entry: EffectEntry, ...args: Args): Result
}

const lostRate = (role: RoleInfo) => WHOLE - hpRate(role)

function hasEnemyWithin(fighter: RoleInfo, radius: number): boolean {
  const list = fighter.sceneInfo.sceneObjList
  return list.getInCircleObjList(list.getEnemyList(fighter, { summons: true }), fighter, radius).length > 0
}

/** Properties that a fighter has for one hit because of its own state. */
const OWN_PROPERTIES: readonly Rule<[fighter: RoleInfo], EffectEntry | null>[] = [
  {
    code: S.skill_effect_low_hp_affect_property,
    rule: (entry, fighter) => [entry[1], shareOf(entry[2], lostRate(fighter))],
  },
  {
    code: S.skill_effect_near_no_enemy_add_property,
    rule: (entry, fighter) => (hasEnemyWithin(fighter, entry[1] / UNIT) ? null : [entry[2], entry[3]]),
  },
]

/** Raw `hurtAdd` that a fighter has because of the state of its target. */
const HURT_ADDS: readonly Rule<[fighter: RoleInfo, target: RoleInfo], number>[] = [
  { code: S.skill_effect_target_hp_lose_addHurt, rule: (entry, _, target) => Math.floor(lostRate(target) / entry[1]) * entry[2] },
  {
    code: S.skill_effect_target_in_center_dis_addHurt,
    rule: (entry, fighter, target) => (Math.abs(fighter.position.z - target.position.z) <= entry[1] / UNIT ? entry[2] : 0),
  },
  {
    code: S.skill_effect_target_enegy_addHurt,
    rule: (entry, _, target) => ((WHOLE * target.getAnger()) / S.ANGER_LIMIT / entry[1]) * entry[2],
  },
]

/** Replaces the fighter's per-hit properties by those for the next hit or heal. */
export function calculateRealTimeData(fighter: RoleInfo, target: RoleInfo | null): void {
  const properties = fighter.getPropertys()
  properties.clearRealNormalList()
  if (fighter.nextAttackAddProp) properties.setRealTimeProperty(fighter.nextAttackAddProp, PER_HIT)
  for (const { code, rule } of OWN_PROPERTIES) {
    const entries = carried(fighter, code)
    for (let i = 0; i < entries.length; i++) {
      const property = rule(entries[i], fighter)
      if (property) properties.setRealTimeProperty(property, PER_HIT)
    }
  }
  if (target) {
    for (const { code, rule } of HURT_ADDS) {
      const entries = carried(fighter, code)
      for (let i = 0; i < entries.length; i++)
        properties.addRealTimeValue(PropertyId.hurtAdd, rule(entries[i], fighter, target), PER_HIT)
    }
  }
  properties.updateRealTimeList()
}
