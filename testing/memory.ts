import { afterAll, afterEach, expect, vi } from 'vitest'
import { managerHub } from '#hubs'

// All test files of a worker share its memory, and a client takes some 5 MB of it. What outlives a client, such as a module, must
// let go of it. To see who holds one, call `writeHeapSnapshot()` of node:v8 in the failing check, and look for `Managers`.

/** As many may stay until others take their places: the hubs keep their last client, and so do some listeners. */
const LAST = 3
/** Milliseconds after which no timer holds a client any more. */
const LONGEST_TIMER = 10_000

const ended: { test: string; hub: WeakRef<object> }[] = []

afterEach(({ task }) => {
  if (managerHub) ended.push({ test: task.name, hub: new WeakRef(managerHub) })
})

afterAll(async () => {
  forgetMocks()
  if (ended.length <= LAST) return
  // Whatever was used in this turn of the event loop is not collected.
  await new Promise(resolve => setImmediate(resolve))
  await vi.waitFor(
    () => {
      gc!()
      const kept = new Map(ended.map(({ test, hub }) => [hub.deref(), test]))
      kept.delete(undefined)
      expect([...kept.values()].slice(0, -LAST), 'tests whose client stays in memory').toEqual([])
    },
    { timeout: LONGEST_TIMER, interval: 1000 },
  )
})

/** Vitest 4 keeps each mock for good, with all that it was called with. Version 5 does not, but needs Node 22. */
function forgetMocks(): void {
  vi.restoreAllMocks()
  const { forEach } = Set.prototype
  Set.prototype.forEach = function () {
    this.clear()
  }
  vi.clearAllMocks()
  Set.prototype.forEach = forEach
}
