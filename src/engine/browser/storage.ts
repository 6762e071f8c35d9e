import { MemoryStore } from '../memoryStore'
import type { KeyValueStore } from '../services'

/** The browser's own store; where it is closed to the page or full, what is kept lasts as long as the page. */
export function browserStorage(): KeyValueStore {
  const memory = new MemoryStore()
  const attempt = <T>(action: () => T, otherwise: T): T => {
    try {
      return action()
    } catch {
      return otherwise
    }
  }
  return {
    get: key => memory.get(key) ?? attempt(() => localStorage.getItem(key), null),
    set(key, value) {
      const kept = attempt(() => {
        localStorage.setItem(key, value)
        return true
      }, false)
      if (kept) memory.remove(key)
      else memory.set(key, value)
    },
    remove(key) {
      memory.remove(key)
      attempt(() => localStorage.removeItem(key), undefined)
    },
  }
}
