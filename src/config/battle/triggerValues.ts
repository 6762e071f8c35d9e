import { type CodesOf, type Merged, mergeParts, type Values, valueReader } from './namedValues'
import { TRIGGER_VALUES } from './triggerValues.table'

type All = Merged<(typeof TRIGGER_VALUES)[keyof typeof TRIGGER_VALUES]>

export type TriggerCode = keyof All
export type TriggerValues<Code extends TriggerCode> = Values<Extract<All[Code], string>>

/** The names of the values of each trigger. */
export const TRIGGER_NAMES = mergeParts(TRIGGER_VALUES) satisfies Record<CodesOf<'passive_active_by_'>, string>

const read = valueReader(TRIGGER_NAMES)

/** The values of a passive skill's trigger, of which the caller knows the code. */
export const triggerValuesOf = <Code extends TriggerCode>(args: readonly number[]) => read(args) as TriggerValues<Code>
