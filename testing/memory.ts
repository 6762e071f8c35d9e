import { afterAll, afterEach, expect, vi } from 'vitest'
import { managerHub } from '#hubs'
import { ended } from './endedClients'

// All test files of a worker share its memory, and a client takes some 5 MB of it. What outlives a client, such as a module, must
// let go of it. To see who holds one, call `writeHeapSnapshot()` of node:v8 in the failing check, and look for `Managers`.

/**
 * So many may stay until others take their places: the hubs keep their last client, and so do modules that only some tests use. A leak
 * grows beyond that, also over several files.
 */
const MOST = 10
/** Collecting garbage takes 0.15 s, so it waits until there is something to collect. */
const MANY = 2 * MOST
/** Milliseconds after which no timer holds a client any more. */
const LONGEST_TIMER = 10_000

afterEach(({ task }) => {
  if (managerHub && ended.at(-1)?.hub.deref() !== managerHub)
    ended.push({ test: `${task.file.name}: ${task.name}`, hub: new WeakRef(managerHub) })
})

afterAll(async () => {
  forgetMocks()
  if (ended.length < MANY) return
  const known = ended.splice(0)
  // Whatever was used in this turn of the event loop is not collected.
  await new Promise(resolve => setImmediate(resolve))
  const kept = await vi.waitFor(
    () => {
      gc!()
      const alive = known.filter(({ hub }) => hub.deref())
      expect(
        alive.slice(0, -MOST).map(({ test }) => test),
        'tests whose client stays in memory',
      ).toEqual([])
      return alive
    },
    { timeout: LONGEST_TIMER, interval: 1000 },
  )
  ended.push(...kept)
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
