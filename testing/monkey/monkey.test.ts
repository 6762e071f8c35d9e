import { expect, test, vi } from 'vitest'
import { playSeed } from './playSeed'

// Short runs of `npm run monkey`. What a seed does changes with every new button, so a fault that it has found also gets a
// test of its own, beside the code that was wrong.

test.each([
  [1, 250],
  [2, 250],
  [4, 250],
])('the random player finds nothing wrong with seed %i in %i steps', async (seed, steps) => {
  const { fault, reached } = await playSeed(seed, steps, vi.dynamicImportSettled)
  expect(fault).toBeNull()
  expect(reached.size).toBeGreaterThan(8)
})
