import type { Page } from '@playwright/test'

/**
 * Milliseconds of a fixed piece of work similar to game code: objects, maps, texts, sorting. It takes about one on a good
 * desktop. All times of the bench are divided by it, so that they do not depend on the machine's speed. It also runs in
 * pages, so it must not use anything from outside.
 */
function fixedWork(): number {
  const times: number[] = []
  for (let round = 0; round < 200; round++) {
    const begun = performance.now()
    const known = new Map<number, { id: number; name: string; place: number[] }>()
    let sum = 0
    for (let i = 0; i < 1000; i++) {
      const record = { id: i, name: `n${i % 97}`, place: [i, i * 2] }
      known.set(record.id, record)
      sum += Math.sqrt(record.place[1]) + record.name.length
    }
    const sorted = [...known.values()].sort((a, b) => ((b.id * 7) % 1009) - ((a.id * 7) % 1009))
    if (sum + sorted.length > 0) times.push(performance.now() - begun)
  }
  // The first rounds are slower, since the code is not optimised yet.
  return times.slice(100).sort((a, b) => a - b)[50] * 10
}

/** The reference time of this process, or of a page. */
export const reference = async (page?: Page): Promise<number> => (page ? page.evaluate(fixedWork) : fixedWork())
