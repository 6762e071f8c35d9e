/** Milliseconds of work at a stretch: a frame that is due waits no longer. */
const SLICE = 3

/** Lets a frame that is due come first. A hidden page has no frames, and its timers may wait for a minute. */
export const nextTurn = (): Promise<void> =>
  new Promise(resolve => (globalThis.document?.hidden ? resolve() : setTimeout(resolve)))

/** Does long work in slices between the frames. It can be left wherever it yields. */
export async function inSlices<T>(work: Generator<void, T>): Promise<T> {
  let end = performance.now() + SLICE
  for (;;) {
    const { done, value } = work.next()
    if (done) return value
    if (performance.now() < end) continue
    await nextTurn()
    end = performance.now() + SLICE
  }
}
