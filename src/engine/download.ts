/** Brings a whole file, or fails. `isFresh` passes the browser's cache by, and mends what lies there. */
export type Download = (address: string, signal: AbortSignal, isFresh: boolean) => Promise<Response>

/** A `Download` that calls `news` whenever some of the answer has come. */
export type FileRequest = (address: string, signal: AbortSignal, isFresh: boolean, news: () => void) => Promise<Response>

/** So many connections a browser opens to a server of HTTP/1.1. Further requests wait for one of them. */
export const CONNECTIONS = 6
/** Seconds without news after which a connection is dead. On a slow line a file may take minutes. */
const LONGEST_SILENCE = 8

interface Attempt {
  readonly abort: AbortController
  hasAnswer: boolean
  /** Seconds since the last news. Counted while the page runs: neither a sleeping device nor a busy one is a silent line. */
  silence: number
}

/** Ends each download when the line has fallen silent. */
export function endBySilence(request: FileRequest): Download {
  /** In order of their start. */
  const running = new Set<Attempt>()
  let watch: ReturnType<typeof setInterval> | undefined

  const listen = () => {
    let place = 0
    for (const attempt of running) {
      if (++place > CONNECTIONS && !attempt.hasAnswer) continue
      if (++attempt.silence > LONGEST_SILENCE) attempt.abort.abort(new Error('the line is silent'))
    }
  }

  return async (address, signal, isFresh) => {
    signal.throwIfAborted()
    const attempt: Attempt = { abort: new AbortController(), hasAnswer: false, silence: 0 }
    const cancel = () => attempt.abort.abort(signal.reason)
    const news = () => {
      attempt.hasAnswer = true
      attempt.silence = 0
    }
    signal.addEventListener('abort', cancel)
    if (running.size === 0) watch = setInterval(listen, 1000)
    running.add(attempt)
    try {
      return await request(address, attempt.abort.signal, isFresh, news)
    } finally {
      running.delete(attempt)
      if (running.size === 0) clearInterval(watch)
      signal.removeEventListener('abort', cancel)
    }
  }
}

/** Tells of its progress by reading each piece itself, which takes twice as long where the page's thread is busy. */
export const byFetch =
  (open: typeof fetch): FileRequest =>
  async (address, signal, isFresh, news) => {
    const answer = await open(address, { signal, cache: isFresh ? 'reload' : 'default' })
    news()
    const pieces: Uint8Array<ArrayBuffer>[] = []
    const reader = answer.body?.getReader()
    while (reader) {
      const { done, value } = await reader.read()
      if (done) break
      news()
      pieces.push(value)
    }
    return new Response(new Blob(pieces), { status: answer.status, headers: answer.headers })
  }
