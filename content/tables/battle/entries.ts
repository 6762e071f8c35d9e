import { BIRTH_VALUES, BirthMode } from '#config/battle/birthModes.table'
import { CALL_VALUES, CallEffect } from '#config/battle/callEffects.table'
import { EFFECT_NAMES } from '#config/battle/effectValues'
import { numbersOf, type Values } from '#config/battle/namedValues'
import { SceneConst } from '#config/battle/sceneConst.table'
import { CONDITION_VALUES, MAIN_TARGET_VALUES, TARGET_VALUES } from '#config/battle/targetValues.table'
import { TRIGGER_NAMES } from '#config/battle/triggerValues'
import { PropertyId } from '#config/properties/propertyId.table'

// Writes the coded texts of skill and buff rows, using the names of the codes.
// Rates and chances are in ten-thousandths, distances in hundredths of a scene unit, times in milliseconds.

type Name<Prefix extends string> = keyof typeof SceneConst extends infer Key ? (Key extends `${Prefix}${infer Rest}` ? Rest : never) : never
type Code<Key extends string> = (typeof SceneConst)[Extract<Key, keyof typeof SceneConst>]

/** A number, or one for each level from 1. */
export type Value = number | ((level: number) => number)
/** One effect entry by level. */
export type Does = (level: number) => string

/** The values that a code asks for, by their names. */
type Asked<Names> = Names extends '' ? [] : [values: Values<Extract<Names, string>, Value>]
type AskedBy<Table, Key extends string> = Asked<Table[Extract<Code<Key>, keyof Table>]>

const codeOf = (key: string) => SceneConst[key as keyof typeof SceneConst] as number

function coded(table: Readonly<Record<number, string>>, code: number, values: object = {}): Does {
  const numbers = numbersOf<Value>(table[code], values as Record<string, Value>, 0)
  return level => [code, ...numbers.map(value => (typeof value === 'number' ? value : value(level)))].join()
}

/** Each level adds a tenth of the first value. */
export const growing = (first: number): Value => level => Math.round(first * (0.9 + level * 0.1))
/** For a buff whose level is its number of stacks. */
export const perStack = (amount: number): Value => level => amount * level

type EffectKey<Of extends string> = `skill_effect_${Of}` extends keyof typeof SceneConst ? `skill_effect_${Of}` : `buff_effect_${Of}`

/** Writes an effect entry. Its values are described in `src/config/battle/effectValues.table.ts`. */
export const effect = <Of extends Name<'skill_effect_'> | Name<'buff_effect_'>>(name: Of, ...[values]: AskedBy<typeof EFFECT_NAMES, EffectKey<Of>>): Does =>
  coded(EFFECT_NAMES, codeOf(`skill_effect_${name}`) ?? codeOf(`buff_effect_${name}`), values)
export const property = (name: keyof typeof PropertyId, value: Value): Does => level => `${PropertyId[name]},${typeof value === 'number' ? value : value(level)}`
export const joined = (...entries: Does[]): Does => level => entries.map(entry => entry(level)).join('|')

export const trigger = <Of extends Name<'passive_active_by_'>>(name: Of, ...[values]: AskedBy<typeof TRIGGER_NAMES, `passive_active_by_${Of}`>): string =>
  coded(TRIGGER_NAMES, codeOf(`passive_active_by_${name}`), values)(1)
export const condition = <Of extends Name<'skill_before_'>>(name: Of, ...[values]: AskedBy<typeof CONDITION_VALUES, `skill_before_${Of}`>): string =>
  coded(CONDITION_VALUES, codeOf(`skill_before_${name}`), values)(1)

/** What happens to a new summon. */
export const call = <Of extends keyof typeof CallEffect>(name: Of, ...[values]: Asked<(typeof CALL_VALUES)[(typeof CallEffect)[Of]]>): string =>
  coded(CALL_VALUES, CallEffect[name], values)(1)

/** Where a field appears. */
export const born = <Of extends keyof typeof BirthMode>(name: Of, ...[values]: Asked<(typeof BIRTH_VALUES)[(typeof BirthMode)[Of]]>): string =>
  coded(BIRTH_VALUES, BirthMode[name], values)(1)

type TargetType = Name<'target_select_type_'>
const typeOf = (type: TargetType) => SceneConst[`target_select_type_${type}`]

/** The targets of a phase: the candidates, and the rule that chooses among them. */
export const among = <Of extends Name<'target_args_'> = 'param3'>(type: TargetType, rule?: Of, ...[values]: AskedBy<typeof TARGET_VALUES, `target_args_${Of}`>) =>
  [typeOf(type), coded(TARGET_VALUES, codeOf(`target_args_${rule ?? 'param3'}`), values)(1)] as const
/** Targets of a type that has no candidates. */
export const only = (type: TargetType) => [typeOf(type)] as const
/** The main target of a fighter. */
export const aimAt = <Of extends Name<'main_args_'> = 'nearest'>(type: TargetType, rule?: Of, ...[values]: AskedBy<typeof MAIN_TARGET_VALUES, `main_args_${Of}`>) =>
  [typeOf(type), coded(MAIN_TARGET_VALUES, codeOf(`main_args_${rule ?? 'nearest'}`), values)(1)] as const

/** The entries of a phase. */
export const all = (...entries: readonly Does[]) => (level: number): string[] => entries.map(entry => entry(level))

/** Movements of a skill's user. They end this far beyond the target. */
export const Move = {
  through:    (distance: number) => `240|1,${distance},220,0,1`,
  behind:     (distance: number) => `80|2,${distance},160,1`,
  ahead:      (distance: number) => `480|3,260,${distance}`,
  withBullet: (speed: number, distance: number) => `440|4,${speed},${distance}`,
  aside:      (distance: number, depth: number) => `200|5,${distance},${depth},200`,
}

/** Whose value an entry with `from` takes. */
export const [OF_HOLDER, OF_RELEASER] = [0, 1]
/** Marks on buffs by which rules recognise them. */
export const Mark = { outlastsDeath: 1, chill: 2, doom: 3 } as const
/** Stances of a fighter, which decide what skills it can use. */
export const Stance = { radiant: 1, sheathed: 2, frenzied: 3 } as const

const FIRST_GROUP = 101
const groups = new Map<string, number>()

export function numberBuffs(names: readonly string[]): void {
  for (const name of names) groups.set(name, FIRST_GROUP + groups.size)
}

/** Looked up only when a row is written, since buffs refer to each other. */
export function groupNamed(name: string): number {
  const group = groups.get(name)
  if (!group) throw new Error(`There is no buff ${name}`)
  return group
}
export const buffNamed = (name: string) => (level: number) => groupNamed(name) * 100 + level
