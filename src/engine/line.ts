/** So many connections a browser opens to a server of HTTP/1.1. Further requests wait for one of them. */
export const CONNECTIONS = 6
/** What a second of silence counts while files come. */
const QUEUED = 0.2

interface Wait {
  readonly end: AbortController
  /** Seconds. */
  readonly longest: number
  hasAnswer: boolean
  /** Seconds since the last news, by their weight. Counted while the page runs: neither a sleeping device nor a busy one is a silent line. */
  silence: number
}

/**
 * All that is asked for over HTTP. A mobile network lines the answers up and hands them on one after the other, so one of them may
 * be silent for long while the line is sound.
 */
export class Line {
  /** What silence counts for whoever waits for an answer: less while files come, behind which it may stand. */
  weight = 1
  /** In order of their start. */
  readonly #waits = new Set<Wait>()
  #watch: ReturnType<typeof setInterval> | undefined

  /** Ends a request that has had no news for so many seconds. */
  async ask<T>(
    longest: number,
    request: (signal: AbortSignal, news: () => void) => Promise<T>,
    cancelled = new AbortController().signal,
  ): Promise<T> {
    cancelled.throwIfAborted()
    const wait: Wait = { end: new AbortController(), longest, hasAnswer: false, silence: 0 }
    const cancel = () => wait.end.abort(cancelled.reason)
    const news = () => {
      wait.hasAnswer = true
      wait.silence = 0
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
        this.weight = 1
      }
      cancelled.removeEventListener('abort', cancel)
    }
  }

  readonly #listen = (): void => {
    const isBusy = [...this.#waits].some(({ hasAnswer, silence }) => hasAnswer && silence === 0)
    this.weight = isBusy ? QUEUED : 1
    let place = 0
    for (const wait of this.#waits) {
      if (++place > CONNECTIONS && !wait.hasAnswer) continue
      wait.silence += this.weight
      if (wait.silence > wait.longest) wait.end.abort(new Error('the line is silent'))
    }
  }
}
