import { type CarriedCode, type EffectValues, valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { RoleType } from '#config/heroes/roleType'
import type { LandingOptions } from '../buff/merges'
import { WITH_MOMENTARY } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { WHOLE } from '../shares'

// Small functions that the combat rules and the AI share.

type EntriesOf = <Code extends CarriedCode>(role: RoleInfo, code: Code) => readonly EffectValues<Code>[]

const NONE: readonly never[] = []

/** The values of the entries of a code that buffs and load passives gave the fighter. */
export const lasting: EntriesOf = (role, code) =>
  role
    .getPropertys()
    .getSpecialData(code)
    ?.map(valuesOf<typeof code>) ?? NONE

/** Those and the entries of the skill phase that is being resolved. */
export const carried: EntriesOf = (role, code) =>
  role
    .getPropertys()
    .getSpecialData(code, WITH_MOMENTARY)
    ?.map(valuesOf<typeof code>) ?? NONE

/** What an entry of the code does. Lists of such rules act in their order. */
export interface CarriedRule<Args extends unknown[], Result> {
  readonly code: CarriedCode
  readonly rule: (values: object, ...args: Args) => Result
}

export const ruleFor = <Code extends CarriedCode, Args extends unknown[], Result>(
  code: Code,
  rule: (values: EffectValues<Code>, ...args: Args) => Result,
) => ({ code, rule }) as CarriedRule<Args, Result>

/** Current HP in ten-thousandths of the total. A fighter without HP, such as the elf carrier, counts as unhurt. */
export function hpRate(role: RoleInfo): number {
  const total = role.getTotalHp()
  return total > 0 ? (role.getCurrentHp() * WHOLE) / total : WHOLE
}

export const isLeader = (role: RoleInfo | null): boolean => role?.objType === S.LEADER_TYPE
export const isArea = (role: RoleInfo): boolean => role.objType === S.AOE_TYPE
export const isBoss = (role: RoleInfo): boolean => role.template?.isBoss === true
export const isMagic = (role: RoleInfo): boolean => role.template?.magPhyType === RoleType.MAGIC_TYPE
export const hasBuff = (role: RoleInfo, group: number): boolean => !!role.buffInfo.getBuffByGroupId(group)

/** Whom an object acts for: an area object for its caller, who may be gone; everybody else for himself. */
export const ownerOf = (object: RoleInfo): RoleInfo | null => (isArea(object) ? object.caller : object)

/** The fighter that is credited with what an object does: the summoner of an area object, else the object itself. */
export function getFinalOwner(object: RoleInfo): RoleInfo {
  let owner = object
  while (isArea(owner) && owner.caller) owner = owner.caller
  return owner
}

export function giveBuff(releaser: RoleInfo | null, target: RoleInfo, buffId: number, options?: LandingOptions): void {
  target.sceneInfo.buffController.addBuffToRole(releaser, target.objId, buffId, target, options)
}

/** Shows a be-hit effect on the fighter; an id of 0 is none. */
export function showEffectOn(role: RoleInfo, effectId: number): void {
  if (effectId > 0) role.createSpecialEffectAction(S.skillData_behit_effect, [effectId, 0], role, role)
}

/** Takes off the first buff of the group, if there is one. */
export function dropBuff(holder: RoleInfo, group: number, releaserId?: number): void {
  const buff = holder.buffInfo.getBuffByGroupId(group, releaserId)
  if (buff) holder.sceneInfo.buffController.removeBuff(holder, buff)
}

/** How many buffs with the effect code the holder has from this releaser. */
export function countBuffsFrom(holder: RoleInfo, code: number, releaser: RoleInfo): number {
  let count = 0
  for (const buff of holder.buffInfo.getBuffByPropertyType(code)) if (buff.releaserId === releaser.objId) count++
  return count
}

export function sumOfRates(entries: readonly { readonly rate: number }[]): number {
  let sum = 0
  for (const { rate } of entries) sum += rate
  return sum
}
