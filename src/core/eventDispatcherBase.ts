import { reportError } from './errorHook'

// biome-ignore lint/suspicious/noExplicitAny: every event has its own arguments
type Handler = (...args: any[]) => void

interface Listener {
  readonly target: object
  readonly handler: Handler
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
  on(name: string, target: object, handler: Handler): void {
    this.listeners ??= new Map()
    const list = this.listeners.get(name) ?? []
    if (list.some(one => one.target === target && one.handler === handler)) return
    this.listeners.set(name, [...list, { target, handler, removed: false }])
  }

  off(name: string, target: object, handler: Handler): void {
    const list = this.listeners?.get(name)
    const found = list?.find(one => one.target === target && one.handler === handler)
    if (!list || !found) return
    found.removed = true
    if (list.length > 1)
      this.listeners!.set(
        name,
        list.filter(one => one !== found),
      )
    else if (this.listeners!.size > 1) this.listeners!.delete(name)
    else this.listeners = null
  }

  /** A list is spread into arguments; a payload that is itself one list is sent inside a list of one. */
  event(name: string, payload?: unknown): void {
    const list = this.listeners?.get(name)
    if (!list) return
    for (const one of list) {
      if (one.removed) continue
      try {
        if (Array.isArray(payload)) one.handler.apply(one.target, payload)
        else if (payload === undefined) one.handler.call(one.target)
        else one.handler.call(one.target, payload)
      } catch (error) {
        reportError(error)
      }
    }
  }
}
