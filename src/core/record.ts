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

/** Base of a record whose fields and first values stand in one function. `clear` brings these values back. */
export function stateOf<State extends object>(first: () => State) {
  class HeldState extends EventDispatcherBase {
    constructor() {
      super()
      Object.assign(this, first())
    }

    clear(): void {
      Object.assign(this, first())
    }
  }
  return HeldState as unknown as new () => HeldState & State
}
