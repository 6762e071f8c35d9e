import type { ArgumentsOf } from '#config/eventArguments'
import { reportError } from './errorHook'

/** May take fewer arguments than the event has. */
export type EventHandler<E extends string> = (...args: ArgumentsOf<E>) => unknown

/** A single argument that is no list may be sent by itself. Everything else is sent in a list. */
type Payload<A extends unknown[]> = A extends []
  ? []
  : unknown[] extends A
    ? [payload?: unknown]
    : Required<A> extends [infer One]
      ? [] extends A
        ? [payload?: Single<One>]
        : [payload: Single<One>]
      : [payload: A]
type Single<One> = One extends readonly unknown[] ? [One] : One

interface Listener {
  readonly target: object
  // biome-ignore lint/suspicious/noExplicitAny: each event has its own arguments
  readonly handler: (...args: any[]) => unknown
  removed: boolean
}

/** Base of every info and of the game-wide dispatcher. */
export class EventDispatcherBase {
  /**
   * Lists are replaced, never changed, so that a running event can finish its loop. Most of the thousands of items
   * and heroes are never listened to.
   */
  private listeners: Map<string, readonly Listener[]> | null = null

  /** The same triple registered again stays one registration. */
  on<E extends string>(name: E, target: object, handler: EventHandler<E>): void {
    this.listeners ??= new Map()
    const list = this.listeners.get(name) ?? []
    if (list.some(listener => listener.target === target && listener.handler === handler)) return
    this.listeners.set(name, [...list, { target, handler, removed: false }])
  }

  off<E extends string>(name: E, target: object, handler: EventHandler<E>): void {
    const list = this.listeners?.get(name)
    const found = list?.find(listener => listener.target === target && listener.handler === handler)
    if (!list || !found) return
    found.removed = true
    if (list.length > 1)
      this.listeners!.set(
        name,
        list.filter(listener => listener !== found),
      )
    else if (this.listeners!.size > 1) this.listeners!.delete(name)
    else this.listeners = null
  }

  /** A list is spread into arguments; a payload that is itself one list is sent inside a list of one. */
  event<E extends string>(name: E, ...payload: Payload<ArgumentsOf<E>>): void
  event(name: string, payload?: unknown): void {
    const list = this.listeners?.get(name)
    if (!list) return
    for (const listener of list) {
      if (listener.removed) continue
      try {
        if (Array.isArray(payload)) listener.handler.apply(listener.target, payload)
        else if (payload === undefined) listener.handler.call(listener.target)
        else listener.handler.call(listener.target, payload)
      } catch (error) {
        reportError(error)
      }
    }
  }
}
