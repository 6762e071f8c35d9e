import { expect, test, vi } from 'vitest'
import { playSeed } from './playSeed'

// Short runs of `npm run monkey`. What longer ones have found is in findings.test.ts.

test.each([
  [1, 250],
  [2, 250],
  [4, 250],
])('the random player finds nothing wrong with seed %i in %i steps', async (seed, steps) => {
  const { fault, reached } = await playSeed(seed, steps, vi.dynamicImportSettled)
  expect(fault).toBeNull()
  expect(reached.size).toBeGreaterThan(8)
})
