interface Listener {
  type: PropertyKey
  call: (value: never) => void
  target: object | undefined
}

/** Events of one object: called at once, in order of registration. Listeners may come and go meanwhile. */
export class Emitter<Events extends object> {
  /** The listeners of all events, since there are few. The list is replaced, never changed: `emit` may be going through it. */
  #listeners: readonly Listener[] | null = null

  /** Adds a listener. The same function with the same target is called once for each event. */
  on<K extends keyof Events>(type: K, call: (value: Events[K]) => void, target?: object): void {
    const list = this.#listeners
    if (!list) this.#listeners = [{ type, call, target }]
    else if (!list.some(listener => isSame(listener, type, call, target))) this.#listeners = [...list, { type, call, target }]
  }

  off<K extends keyof Events>(type: K, call: (value: Events[K]) => void, target?: object): void {
    this.#listeners = only(this.#listeners, listener => !isSame(listener, type, call, target))
  }

  /** Removes every listener, or all of one event. */
  offAll(type?: keyof Events): void {
    this.#listeners = only(this.#listeners, listener => type !== undefined && listener.type !== type)
  }

  has(type: keyof Events): boolean {
    return this.#listeners?.some(listener => listener.type === type) ?? false
  }

  hasAny(types: readonly (keyof Events)[]): boolean {
    // The screen asks all nodes with each frame: a callback would be allocated each time.
    if (this.#listeners) for (const { type } of this.#listeners) if (types.includes(type as keyof Events)) return true
    return false
  }

  emit<K extends keyof Events>(type: K, value: Events[K]): void {
    const list = this.#listeners
    if (!list) return
    for (const listener of list) {
      if (listener.type !== type) continue
      const now = this.#listeners
      if (now === list || now?.some(other => isSame(other, type, listener.call, listener.target)))
        listener.call.call(listener.target, value as never)
    }
  }
}

const isSame = (listener: Listener, type: PropertyKey, call: Listener['call'], target: object | undefined) =>
  listener.type === type && listener.call === call && listener.target === target

function only(list: readonly Listener[] | null, which: (listener: Listener) => boolean): readonly Listener[] | null {
  const kept = list?.filter(which)
  return kept?.length ? kept : null
}
