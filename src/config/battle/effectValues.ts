import { EFFECT_VALUES } from './effectValues.table'
import { type Values, valueReader } from './namedValues'

type Table = typeof EFFECT_VALUES
/** A file of rules. */
export type RuleFile = keyof Table

type Merged<Part> = (Part extends unknown ? (part: Part) => void : never) extends (all: infer All) => void ? All : never
type NamesOfAll = Merged<Table[RuleFile]>

export type EffectCode = keyof NamesOfAll
/** The values of an entry by its code, `typeof S.skill_effect_…`. */
export type EffectValues<Code extends EffectCode> = Values<Extract<NamesOfAll[Code], string>>

/** Codes that a fighter carries until a rule asks for them. */
export type CarriedCode = keyof Merged<Table[Exclude<RuleFile, `skill/effects/${string}` | `buff/${string}`>]>

/** The names of the values of each code. */
export const EFFECT_NAMES = Object.fromEntries(Object.values(EFFECT_VALUES).flatMap(codes => Object.entries(codes))) as Readonly<
  Record<EffectCode, string>
>

const read = valueReader(EFFECT_NAMES)

/** The values of an entry by their names. The caller says of which code it is; a table of rules takes what its code has. */
export const valuesOf = <Code extends EffectCode>(entry: readonly number[]) => read(entry) as EffectValues<Code>
export const valuesForRule = read as (entry: readonly number[]) => never

/** A rule for each code of a file. A missing one does not compile. */
export type EffectRules<File extends RuleFile, Args extends unknown[], Result = void> = {
  readonly [Code in keyof Table[File]]: (values: EffectValues<Extract<Code, EffectCode>>, ...args: Args) => Result
}
