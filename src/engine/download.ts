import type { Line } from './line'

/** Brings a whole file, or fails. `isFresh` passes the browser's cache by, and mends what lies there. */
export type Download = (address: string, signal: AbortSignal, isFresh: boolean) => Promise<Response>

/** A `Download` that calls `news` whenever some of the answer has come. */
export type FileRequest = (address: string, signal: AbortSignal, isFresh: boolean, news: () => void) => Promise<Response>

/** Seconds without news after which a connection is dead. On a slow line a file may take minutes. */
const LONGEST_SILENCE = 8

/** Ends each download when the line has fallen silent. */
export const endBySilence =
  (request: FileRequest, line: Line): Download =>
  (address, signal, isFresh) =>
    line.ask(LONGEST_SILENCE, (end, news) => request(address, end, isFresh, news), signal)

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
