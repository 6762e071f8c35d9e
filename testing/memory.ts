import { afterAll, afterEach, expect, vi } from 'vitest'
import { managerHub } from '#hubs'

// All test files of a worker share its memory, and a client takes some 5 MB of it. What outlives a client, such as a module, must
// let go of it. To see who holds one, call `writeHeapSnapshot()` of node:v8 in the failing check, and look for `Managers`.

/** Milliseconds after which no timer holds a client any more. */
const LONGEST_TIMER = 10_000

/**
 * Lets a test file fail whose clients stay in memory, but for the last, which the hubs keep. The file must not use mocks: Vitest 4 keeps
 * each for good, with the client that it belongs to.
 */
export function clientsMustGo(): void {
  const ended: { test: string; hub: WeakRef<object> }[] = []
  afterEach(({ task }) => void ended.push({ test: task.name, hub: new WeakRef(managerHub) }))
  afterAll(async () => {
    ended.pop()
    // Whatever was used in this turn of the event loop is not collected.
    await new Promise(resolve => setImmediate(resolve))
    await vi.waitFor(
      () => {
        gc!()
        const kept = ended.filter(({ hub }) => hub.deref()).map(({ test }) => test)
        expect(kept, 'tests whose client stays in memory').toEqual([])
      },
      { timeout: LONGEST_TIMER, interval: 1000 },
    )
  })
}
