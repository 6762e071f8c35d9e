import { EventDispatcherBase } from './eventDispatcherBase'

/** `Object.assign` for fields that the target has: a wrong name or type in the literal does not compile. */
export const setFields = <T extends object>(target: T, fields: Partial<NoInfer<T>>): T => Object.assign(target, fields)

/** Base of a record that takes over what a message tells: `class ClubMemberInfo extends recordOf<Member>() {}`. */
export function recordOf<Told extends object>() {
  class ToldRecord extends EventDispatcherBase {
    setData(told: Told): void {
      Object.assign(this, told)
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
