import { SceneConst as S } from '#config/battle/sceneConst.table'
import { hasBuff } from '../buff/fighterBuffs'
import { isLeader } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { firePassives, type TriggerTest } from '../skill/passives'
import { lasting } from './entries'

const LEAST_HIT_CHANCE = 0.2

export function checkIsHitTarget(attacker: RoleInfo, target: RoleInfo): boolean {
  if (isLeader(attacker) || attacker.isEnemy === target.isEnemy) return true
  if (lasting(target, S.skill_effect_must_dodge).length > 0) return false
  const chance = Math.max(LEAST_HIT_CHANCE, 1 + attacker.getPropertys().hitRate - target.getPropertys().dodgeRate)
  return chance > target.sceneInfo.random()
}

/** A fighter on the move cannot dodge; the attack shortens the cool-down of its dodge instead. */
const standsStill: TriggerTest<typeof S.passive_active_by_miss> = ({ time, others }, target, skill) => {
  if (!target.isWalking && !target.isMoving) return true
  if (time !== undefined && others.length === 0) skill.changeUseTime(-time)
  return false
}

const holdsDodgeBuff: TriggerTest<typeof S.passive_active_by_miss_has_buff> = ({ group }, target) => hasBuff(target, group)

const hasCountedEnough: TriggerTest<typeof S.passive_active_by_miss_times> = ({ attacks }, target) => {
  if (target.missTimes < attacks) return false
  target.missTimes = 0
  return true
}

/** Uses the passive skills of the target that dodge; true when one did. `owner` is the final owner of the attacker. */
export function dodgeByPassive(attacker: RoleInfo, owner: RoleInfo, target: RoleInfo): boolean {
  if (firePassives(target, S.passive_active_by_miss, null, standsStill)) return true
  if (firePassives(target, S.passive_active_by_miss_has_buff, owner, holdsDodgeBuff)) return true
  target.missTimes++
  return firePassives(target, S.passive_active_by_miss_times, attacker, hasCountedEnough)
}
