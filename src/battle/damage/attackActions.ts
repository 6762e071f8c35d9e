import type { BloodValue } from '../bloodValue'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SkillItem } from '../skill/skillItem'
import { doBloodAction } from './hpUpdate'

/** Shows a phase of an attack. A riding summon copies the motion at half the attacker's rapid. */
export function processAttackAction(
  attacker: RoleInfo,
  target: RoleInfo | null,
  skill: SkillItem,
  phase: number,
  effectIds: readonly number[] | null = null,
): void {
  const { skillMoves, observer } = attacker.sceneInfo
  if (phase === 0 && !effectIds) skillMoves.stopWalkAtAttack(attacker, skill)
  observer.attackAction(attacker, target, skill, phase, effectIds)
  const rider = attacker.followCallerMonster
  if (!rider) return
  rider.getPropertys().updateRapid(attacker.getPropertys().rapid / 2)
  observer.attackCopied(rider, target, skill, phase, effectIds)
}

/** Shows a phase reaching its target, and applies the records. */
export function processBehitAction(
  attacker: RoleInfo,
  target: RoleInfo,
  skill: SkillItem,
  records: BloodValue[],
  phase: number,
): void {
  attacker.sceneInfo.observer.behitAction(attacker, target, skill, records, phase)
  if (records.length > 0) doBloodAction(target, records, attacker)
}
