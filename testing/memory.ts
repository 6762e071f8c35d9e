import { afterAll, afterEach, expect, vi } from 'vitest'
import { managerHub } from '#hubs'

// All test files of a worker share its memory, and a client takes some 5 MB of it. What outlives a client, such as a module, must
// let go of it. To see who holds one, call `writeHeapSnapshot()` of node:v8 in the failing check, and look for `Managers`.

/** Collecting garbage takes 0.15 s: only files with so many clients are looked at. */
const MANY = 10
/** As many may stay until others take their places: the hubs keep their last client, and so do some listeners. */
const LAST = 3
/** Milliseconds after which no timer holds a client any more. */
const LONGEST_TIMER = 10_000

const ended: { test: string; hub: WeakRef<object> }[] = []

afterEach(({ task }) => {
  if (managerHub && ended.at(-1)?.hub.deref() !== managerHub) ended.push({ test: task.name, hub: new WeakRef(managerHub) })
})

afterAll(async () => {
  forgetMocks()
  if (ended.length < MANY) return
  // Whatever was used in this turn of the event loop is not collected.
  await new Promise(resolve => setImmediate(resolve))
  await vi.waitFor(
    () => {
      gc!()
      const kept = ended.filter(({ hub }) => hub.deref()).map(({ test }) => test)
      expect(kept.slice(0, -LAST), 'tests whose client stays in memory').toEqual([])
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
