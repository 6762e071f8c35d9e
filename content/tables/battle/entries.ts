import { SceneConst } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'

// Writes the coded texts of skill and buff rows, using the names of the codes.
// Rates and chances are in ten-thousandths, distances in hundredths of a scene unit, times in milliseconds.

type Named<Prefix extends string, Key = keyof typeof SceneConst> = Key extends `${Prefix}${infer Name}` ? Name : never
const codeOf = (name: string) => SceneConst[name as keyof typeof SceneConst] as number | undefined

/** A number, or one for each level from 1. */
export type Value = number | ((level: number) => number)
/** One effect entry by level. */
export type Does = (level: number) => string

const coded = (code: number | undefined, values: readonly Value[]): Does => level =>
  [code, ...values.map(value => (typeof value === 'number' ? value : value(level)))].join()

/** Each level adds a tenth of the first value. */
export const growing = (first: number): Value => level => Math.round(first * (0.9 + level * 0.1))
/** For a buff whose level is its number of stacks. */
export const perStack = (amount: number): Value => level => amount * level

export const effect = (name: Named<'skill_effect_'> | Named<'buff_effect_'>, ...values: Value[]): Does =>
  coded(codeOf(`skill_effect_${name}`) ?? codeOf(`buff_effect_${name}`), values)
export const property = (name: keyof typeof PropertyId, value: Value): Does => coded(PropertyId[name], [value])
export const joined = (...entries: Does[]): Does => level => entries.map(entry => entry(level)).join('|')

export const trigger = (name: Named<'passive_active_by_'>, ...values: Value[]): string => coded(codeOf(`passive_active_by_${name}`), values)(1)
export const condition = (name: Named<'skill_before_'>, ...values: Value[]): string => coded(codeOf(`skill_before_${name}`), values)(1)

/** The targets of a phase: the candidates, and the rule that chooses among them. */
export const among = (type: Named<'target_select_type_'>, rule: Named<'target_args_'> = 'param3', ...values: Value[]) =>
  [codeOf(`target_select_type_${type}`)!, coded(codeOf(`target_args_${rule}`), values)(1)] as const
/** The main target of a fighter. */
export const aimAt = (type: Named<'target_select_type_'>, rule: Named<'main_args_'> = 'nearest', ...values: Value[]) =>
  [codeOf(`target_select_type_${type}`)!, coded(codeOf(`main_args_${rule}`), values)(1)] as const

/** Movements of a skill's user. They end this far beyond the target. */
export const Move = {
  through:    (distance: number) => `240|1,${distance},220,0,1`,
  behind:     (distance: number) => `80|2,${distance},160,1`,
  ahead:      (distance: number) => `480|3,260,${distance}`,
  withBullet: (speed: number, distance: number) => `440|4,${speed},${distance}`,
  aside:      (distance: number, depth: number) => `200|5,${distance},${depth},200`,
}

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
