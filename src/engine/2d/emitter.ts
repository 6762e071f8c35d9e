interface Listener {
  call: (value: never) => void
  target: object | undefined
}

/** Events of one object: called at once, in order of registration. Listeners may come and go meanwhile. */
export class Emitter<Events extends object> {
  /** Lists are replaced, never changed, so a running call keeps its own. */
  #listeners: Map<keyof Events, readonly Listener[]> | null = null

  /** A pair of function and target stands once per event. */
  on<K extends keyof Events>(type: K, call: (value: Events[K]) => void, target?: object): void {
    this.#listeners ??= new Map()
    const list = this.#listeners.get(type) ?? []
    if (!list.some(one => one.call === call && one.target === target)) this.#listeners.set(type, [...list, { call, target }])
  }

  off<K extends keyof Events>(type: K, call: (value: Events[K]) => void, target?: object): void {
    const left = this.#listeners?.get(type)?.filter(one => one.call !== call || one.target !== target)
    if (!left) return
    if (left.length > 0) this.#listeners?.set(type, left)
    else this.#listeners?.delete(type)
  }

  /** Removes every listener, or all of one event. */
  offAll(type?: keyof Events): void {
    if (type === undefined) this.#listeners = null
    else this.#listeners?.delete(type)
  }

  has(type: keyof Events): boolean {
    return this.#listeners?.has(type) ?? false
  }

  hasAny(types: readonly (keyof Events)[]): boolean {
    const listeners = this.#listeners
    return listeners !== null && types.some(type => listeners.has(type))
  }

  emit<K extends keyof Events>(type: K, value: Events[K]): void {
    const list = this.#listeners?.get(type)
    if (!list) return
    for (const { call, target } of list) {
      if (this.#listeners?.get(type) === list || this.#stands(type, call, target)) call.call(target, value as never)
    }
  }

  #stands(type: keyof Events, call: Listener['call'], target?: object): boolean {
    return this.#listeners?.get(type)?.some(one => one.call === call && one.target === target) ?? false
  }
}
