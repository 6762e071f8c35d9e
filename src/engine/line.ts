/** So many connections a browser opens to a server of HTTP/1.1. Further requests wait for one of them. */
export const CONNECTIONS = 6
/** What comes later than so many seconds after it was asked for shows a slow line. */
const SLOW = 5
/** Seconds after the last such sign in which a slow line may pause, as it does while a phone changes its cell. */
const PAUSE = 12
/** So many times as long may wait who stands behind others. */
const QUEUED = 5

interface Wait {
  readonly end: AbortController
  /** Seconds. */
  readonly longest: number
  hasAnswer: boolean
  /** Seconds since its start and since its last news. Counted while the page runs: neither a sleeping device nor a busy one is silent. */
  age: number
  silence: number
}

/**
 * All that is asked for over HTTP. A mobile network lines the answers up and hands them on one after the other: on a slow one, each
 * may be silent for long while the line is sound.
 */
export class Line {
  /** In order of their start. */
  readonly #waits = new Set<Wait>()
  #watch: ReturnType<typeof setInterval> | undefined
  /** Seconds since something came that showed a slow line, as long as anybody waits. */
  #sinceSlow = Number.POSITIVE_INFINITY
  /** A slow line has fallen silent, and nothing has come since: what was given up may still come first. */
  #isClogged = false

  /** How many times as long as usual somebody may wait: longer on a slow line, where he may stand behind others. */
  patience(): number {
    return this.#sinceSlow < PAUSE ? QUEUED : 1
  }

  /** Asks for something, and ends the request when it has had no news for so many seconds. */
  async ask<T>(
    longest: number,
    request: (signal: AbortSignal, news: () => void) => Promise<T>,
    cancelled = new AbortController().signal,
  ): Promise<T> {
    cancelled.throwIfAborted()
    const wait: Wait = { end: new AbortController(), longest, hasAnswer: false, age: 0, silence: 0 }
    const cancel = () => wait.end.abort(cancelled.reason)
    const news = () => {
      wait.hasAnswer = true
      wait.silence = 0
      this.#isClogged = false
      if (wait.age >= SLOW) this.#sinceSlow = 0
    }
    cancelled.addEventListener('abort', cancel)
    if (this.#waits.size === 0) this.#watch = setInterval(this.#listen, 1000)
    this.#waits.add(wait)
    try {
      return await request(wait.end.signal, news)
    } finally {
      this.#waits.delete(wait)
      if (this.#waits.size === 0) {
        clearInterval(this.#watch)
        this.#sinceSlow = Number.POSITIVE_INFINITY
      }
      cancelled.removeEventListener('abort', cancel)
    }
  }

  readonly #listen = (): void => {
    this.#sinceSlow++
    const patience = this.#isClogged ? QUEUED : this.patience()
    let place = 0
    for (const wait of this.#waits) {
      if (++place > CONNECTIONS && !wait.hasAnswer) continue
      wait.age++
      if (++wait.silence <= wait.longest * patience) continue
      wait.end.abort(new Error('the line is silent'))
      this.#isClogged ||= patience === 1 && this.#sinceSlow < Number.POSITIVE_INFINITY
    }
  }
}
