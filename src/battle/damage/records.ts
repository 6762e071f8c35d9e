import { NumType } from '#config/battle/numType'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { BloodValue } from '../bloodValue'
import { getFinalOwner, isArea } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare } from '../shares'
import { lasting } from './entries'

export const MISSED = new BloodValue(NumType.miss, 0)
export const IMMUNE = new BloodValue(NumType.mianyi, 0)

/** A blocked hit takes HP like an ordinary one. */
export const changesHp = (record: BloodValue): boolean => NumType.isHpType(record.type) || record.type === NumType.duck

/** The HP change that the records add up to; with `withShield` what shields took counts too. */
export function addBloodList(records: readonly BloodValue[], withShield = false): number {
  let sum = 0
  for (const record of records) if (changesHp(record) || (withShield && record.type === NumType.shield)) sum += record.dhp
  return sum
}

export const sumWithShields = (records: readonly BloodValue[]): number => addBloodList(records, true)

export function checkBloodType(records: readonly BloodValue[], kind: number): boolean {
  for (const record of records) if (record.type === kind) return true
  return false
}

/** Raises the attack with the damage dealt so far. Damage beyond the cap adds a state by which skills are chosen. */
function growAttack(owner: RoleInfo): void {
  const entry = lasting(owner, S.skill_effect_change_attack_by_hurt)[0]
  if (!entry) return
  const bonus = exactShare(owner.recordTotalHurt, entry.rate)
  const cap = exactShare(owner.getBaseAttack(), entry.most)
  owner.addRecordAttack = Math.min(bonus, cap)
  if (bonus > cap && !owner.specailStateList.includes(entry.state)) owner.specailStateList.push(entry.state)
}

/** Credits the damage, including what shields took, and notes the time at which the source last touched the target. */
export function recordFightData(source: RoleInfo | null, target: RoleInfo, records: readonly BloodValue[]): void {
  // What the records set off may have removed either fighter from the field.
  if (!source || source.isBlank) return
  const owner = getFinalOwner(source)
  if (!target.isBlank) target.attackerList.set(owner.objId, target.sceneInfo.battleTimeSec)
  if (source === target) return
  let dealt = 0
  for (const { dhp } of records) if (dhp < 0) dealt -= dhp
  if (dealt === 0) return
  owner.recordTotalHurt += dealt
  if (isArea(source) && source !== owner) source.recordTotalHurt += dealt
  growAttack(owner)
}
