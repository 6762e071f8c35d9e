/** Repeatable chance in [0, 1): one seed gives one sequence. For battles, tests and made-up content. */
export function seeded(seed: number): () => number {
  let state = seed | 0
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
}

export const oneOf = <T>(random: () => number, list: readonly T[]): T => list[Math.floor(random() * list.length)]
