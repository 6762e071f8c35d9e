import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { requestFile } from './browser/request'
import { byFetch, endBySilence } from './download'
import { Line } from './line'
import { ResourceLoader } from './resourceLoader'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

type Open = (signal: AbortSignal) => Promise<Response>

const there: Open = async () => new Response('there')
const silent: Open = signal => new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)))

/** An answer whose body comes in pieces, one every few seconds, and then breaks or falls silent. */
const breaking =
  (pieces: number, end: 'cut' | 'silent' | 'whole'): Open =>
  async signal => {
    const body = new ReadableStream<Uint8Array>({
      start(stream) {
        let sent = 0
        const timer = setInterval(() => {
          if (sent++ < pieces) return stream.enqueue(new TextEncoder().encode('there'))
          clearInterval(timer)
          if (end === 'cut') stream.error(new TypeError('network error'))
          if (end === 'whole') stream.close()
        }, 4000)
        signal.addEventListener('abort', () => {
          clearInterval(timer)
          if (end !== 'whole') stream.error(signal.reason)
        })
      },
    })
    return new Response(body)
  }

test.each<[string, Open, RequestCache]>([
  ['is refused', () => Promise.reject(new TypeError('no network')), 'default'],
  ['is cut in the middle of the file', breaking(2, 'cut'), 'default'],
  ['falls silent in the middle', breaking(2, 'silent'), 'default'],
  ['falls silent after the headers', breaking(0, 'silent'), 'default'],
  ['is silent from the start', silent, 'default'],
  ['leads to a busy server', async () => new Response('', { status: 503 }), 'reload'],
  ['leads to a page for the log-in', async () => new Response('', { headers: { 'Content-Type': 'text/html' } }), 'reload'],
])('a line that %s is tried again', async (_, broken, cache) => {
  const open = vi
    .fn<(address: string, options: RequestInit) => Promise<Response>>()
    .mockImplementationOnce((_, { signal }) => broken(signal!))
    .mockImplementation((_, { signal }) => there(signal!))
  const done = vi.fn()
  new ResourceLoader(endBySilence(byFetch(open as typeof fetch), new Line()), {}, () => {}).load('a.txt', 'text', file =>
    done(file?.data),
  )
  await vi.advanceTimersByTimeAsync(30_000)
  // Some versions of Node read the pieces in a turn of the event loop, not of the played timers.
  await vi.waitFor(() => expect(done.mock.calls).toEqual([['there']]))
  expect(open.mock.calls.map(([, options]) => options.cache)).toEqual(['default', cache])
})

test('a file that still comes may take minutes, and one that waits for its connection too', async () => {
  const signal = new AbortController().signal
  const slow = breaking(30, 'whole')
  const open = vi.fn((address: string, options: RequestInit) => (address === 'slow' ? slow : silent)(options.signal!))
  const download = endBySilence(byFetch(open as typeof fetch), new Line())
  const failed: string[] = []
  const load = (address: string) =>
    download(address, signal, false).catch(() => {
      failed.push(address)
      return null
    })
  const coming = ['slow', 'slow', 'slow', 'slow', 'slow', 'dead', 'waiting'].map(load)
  await vi.advanceTimersByTimeAsync(45_000)
  expect(failed).toEqual(['dead'])
  await vi.advanceTimersByTimeAsync(120_000)
  expect(await (await coming[0])!.text()).toBe('there'.repeat(30))
  expect(failed).toEqual(['dead', 'waiting'])
  expect(vi.getTimerCount()).toBe(0)
})

test('a file that stands behind others on a slow line is not thrown away, and one whose connection is dead ends all the same', async () => {
  const line = new Line()
  const behind: Open = async signal => {
    await new Promise(resolve => setTimeout(resolve, 30_000))
    signal.throwIfAborted()
    return new Response('there')
  }
  const kinds: Record<string, Open> = { slow: breaking(30, 'whole'), behind, dead: silent, kept: there }
  const open = (address: string, options: RequestInit) => kinds[address](options.signal!)
  const download = endBySilence(byFetch(open as typeof fetch), line)
  const load = (address: string) => download(address, new AbortController().signal, false).then(file => file.text(), String)
  // Something comes each second.
  const files = [0, 1, 2, 3].map(async second => {
    await new Promise(resolve => setTimeout(resolve, second * 1000))
    return load('slow')
  })
  await vi.advanceTimersByTimeAsync(4000)
  const behindOthers = load('behind')
  let isOver = false
  const dead = load('dead').finally(() => {
    isOver = true
  })
  for (let second = 0; second < 31; second++) {
    // The browser has it already.
    void load('kept')
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect([line.patience(), await behindOthers, isOver]).toEqual([5, 'there', false])
  await vi.advanceTimersByTimeAsync(15_000)
  expect(await dead).toContain('silent')
  await vi.advanceTimersByTimeAsync(90_000)
  expect(await Promise.all(files)).toHaveLength(4)
  expect([line.patience(), vi.getTimerCount()]).toEqual([1, 0])
})

test('a slow line may pause for ten seconds, and after a longer silence may first bring what was given up', async () => {
  const line = new Line()
  const ended = vi.fn()
  const request = () => {
    let hear = () => {}
    const never = (end: AbortSignal, news: () => void) => {
      hear = news
      return new Promise<never>((_, fail) => end.addEventListener('abort', () => fail(end.reason)))
    }
    line.ask(8, never).catch(ended)
    return () => hear()
  }
  const [first, behind] = [request(), request()]
  for (let second = 0; second < 20; second++) {
    await vi.advanceTimersByTimeAsync(1000)
    first()
  }
  await vi.advanceTimersByTimeAsync(10_000)
  expect(ended).not.toHaveBeenCalled()
  behind()
  await vi.advanceTimersByTimeAsync(13_000)
  expect(ended).toHaveBeenCalledTimes(2)

  const next = request()
  request()
  await vi.advanceTimersByTimeAsync(30_000)
  next()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(ended).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(13_000)
  expect([ended.mock.calls.length, vi.getTimerCount()]).toEqual([4, 0])
})

test('a dead connection is noticed as soon as ever while other files come on a fast line', async () => {
  const open = (address: string, options: RequestInit) => (address === 'dead' ? silent : there)(options.signal!)
  const download = endBySilence(byFetch(open as typeof fetch), new Line())
  const load = (address: string) => download(address, new AbortController().signal, false)
  const dead = vi.fn()
  load('dead').catch(dead)
  for (let seconds = 0; seconds < 10; seconds++) {
    await vi.advanceTimersByTimeAsync(1000)
    void load('later')
  }
  expect(dead).toHaveBeenCalled()
})

test('that a silent download was ended is no news from the line: the next one ends as soon', async () => {
  class SilentRequest {
    onreadystatechange?: () => void
    onabort?: () => void
    open(): void {}
    send(): void {}
    /** Browsers tell of the new state first. */
    abort(): void {
      this.onreadystatechange?.()
      this.onabort?.()
    }
  }
  vi.stubGlobal('XMLHttpRequest', SilentRequest)
  const download = endBySilence(requestFile, new Line())
  const ended = vi.fn()
  for (let second = 0; second < 4; second++) {
    download('silent', new AbortController().signal, false).catch(ended)
    await vi.advanceTimersByTimeAsync(1000)
  }
  await vi.advanceTimersByTimeAsync(9000)
  expect(ended).toHaveBeenCalledTimes(4)
})
