import { EventDispatcherBase } from './eventDispatcherBase'

/** Only fields that `T` has, with their types, and none that may be missing: it would overwrite a value with nothing. */
export type FieldsOf<T, F> = { [K in keyof F]-?: K extends keyof T ? T[K] : never }

/**
 * Sets some fields of a record. A field that it does not have, or not with this type, does not compile, in a literal as in a
 * message that is taken over whole. A class sets its own with `setFields(this as ClubItemInfo, …)`.
 */
export const setFields = <T extends object, F extends object>(target: T, fields: F & FieldsOf<T, F>): T =>
  Object.assign(target, fields)

/**
 * Base of a record that takes over what a message tells: `class ClubMemberInfo extends recordOf<Member>() {}`. It has its fields
 * from `new ClubMemberInfo().setData(member)` on, all of them.
 */
export function recordOf<Told extends object>() {
  class ToldRecord extends EventDispatcherBase {
    setData(told: Told): this {
      return Object.assign(this, told)
    }
  }
  return ToldRecord as unknown as new () => ToldRecord & Told
}

/**
 * Gives every field of a record the value that a new one has, so that a `clear` needs no list of them. Its listeners and functions
 * stay, and so do records within it, which have listeners of their own.
 */
export function clearFields(record: EventDispatcherBase): void {
  const first = new (record.constructor as new () => EventDispatcherBase)()
  const isFunction = (value: unknown) => typeof value === 'function'
  for (const [name, value] of Object.entries(first)) {
    const stays = name === 'listeners' || value instanceof EventDispatcherBase || isFunction(value)
    if (!stays && !isFunction(Reflect.get(record, name))) Reflect.set(record, name, value)
  }
}
