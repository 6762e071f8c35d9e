/** Milliseconds of work at a stretch: a frame that is due waits no longer. */
const SLICE = 3

const waiting: (() => void)[] = []
let channel: MessageChannel | null = null

/** Calls back after what the page has to do now, also a frame that is due. Timers would wait for some milliseconds more. */
export function soon(callback: () => void): void {
  if (!globalThis.document) {
    setTimeout(callback)
    return
  }
  if (!channel) {
    channel = new MessageChannel()
    channel.port1.onmessage = () => waiting.shift()!()
  }
  waiting.push(callback)
  channel.port2.postMessage(null)
}

/** Lets a frame that is due come first. */
export const nextTurn = (): Promise<void> => new Promise(soon)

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
