import { EFFECT_VALUES } from './effectValues.table'
import { type CodesOf, type Merged, mergeParts, type RulesFor, type Values, valueReader } from './namedValues'

type Table = typeof EFFECT_VALUES
/** A file of rules. */
export type RuleFile = keyof Table
type All = Merged<Table[RuleFile]>

export type EffectCode = keyof All
/** The values of an entry by its code, `typeof S.skill_effect_…`. */
export type EffectValues<Code extends EffectCode> = Values<Extract<All[Code], string>>
/** A rule for each code of a file. */
export type EffectRules<File extends RuleFile, Args extends unknown[], Result = void> = RulesFor<Table[File], Args, Result>
/** Codes that a fighter carries until a rule asks for them. */
export type CarriedCode = keyof Merged<Table[Exclude<RuleFile, `skill/effects/${string}` | `buff/${string}`>]>

/** The names of the values of each code. */
export const EFFECT_NAMES = mergeParts(EFFECT_VALUES) satisfies Record<CodesOf<'skill_effect_' | 'buff_effect_'>, string>

const read = valueReader(EFFECT_NAMES)

/** The values of an entry of which the caller knows the code. */
export const valuesOf = <Code extends EffectCode>(entry: readonly number[]) => read(entry) as EffectValues<Code>
