import { type CarriedCode, type EffectValues, valuesOf } from '#config/battle/effectValues'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'

// How rules ask for the effect entries that a fighter carries.

type Read = <Code extends CarriedCode>(role: RoleInfo, code: Code) => readonly EffectValues<Code>[]

const NONE: readonly never[] = []

const valuesIn = <Code extends CarriedCode>(entries: readonly EffectEntry[] | null) =>
  entries ? entries.map(entry => valuesOf<Code>(entry)) : NONE

/** The values of the entries of a code that buffs and load passives gave the fighter. */
export const lasting: Read = (role, code) => valuesIn<typeof code>(role.getPropertys().getSpecialData(code))

/** The same as `lasting`, and the entries of the skill phase that is being resolved. */
export const carried: Read = (role, code) => valuesIn<typeof code>(role.getPropertys().getSpecialData(code, true))

/** What an entry of the code does. Lists of such rules act in their order. */
export interface CarriedRule<Args extends unknown[], Result> {
  readonly code: CarriedCode
  readonly rule: (values: object, ...args: Args) => Result
}

export const ruleFor = <Code extends CarriedCode, Args extends unknown[], Result>(
  code: Code,
  rule: (values: EffectValues<Code>, ...args: Args) => Result,
) => ({ code, rule }) as CarriedRule<Args, Result>

export function sumOfRates(entries: readonly { readonly rate: number }[]): number {
  let sum = 0
  for (const { rate } of entries) sum += rate
  return sum
}
