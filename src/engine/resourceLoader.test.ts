import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { packFiles } from '#content/pack/packFiles'
import { eventually } from '#testing/eventually'
import { ResourceLoader } from './resourceLoader'
import type { Resource } from './services'
import { startSettings } from './startSettings'

/** Downloads that end when the test says so. */
let downloads: { address: string; signal: AbortSignal; end(text: string | null): Promise<void> }[]
let loader: ResourceLoader
const destroyed: string[] = []
const errors: unknown[] = []

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  downloads = []
  destroyed.length = errors.length = 0
  const open = (address: string, signal: AbortSignal) =>
    new Promise<Response>((resolve, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason))
      downloads.push({
        address,
        signal,
        async end(text) {
          resolve(new Response(text, { status: text === null ? 404 : 200 }))
          await eventually(() => expect(settled.has(address)).toBe(true))
        },
      })
    })
  const settled = new Set<string>()
  loader = new ResourceLoader(
    open,
    {
      text: { decode: answer => answer.text(), users: text => Number(text === 'shown'), destroy: text => destroyed.push(text) },
    },
    error => errors.push(error),
  )
  const { load } = loader
  loader.load = (url, type, done, options) =>
    load(
      url,
      type,
      resource => {
        settled.add(loader.resolve(url))
        done(resource)
      },
      options,
    )
})

const timers = new Map<object, ReturnType<typeof setTimeout>>()
const timer: ResourceLoader['timer'] = {
  once(delay, target, callback, args = []) {
    clearTimeout(timers.get(target))
    timers.set(
      target,
      setTimeout(() => callback.apply(target, args as never[]), delay),
    )
  },
}

const addresses = () => downloads.map(({ address }) => address)

// One that is left open would time out, and warn, in the middle of some later test.
afterEach(async () => {
  for (const download of downloads) await download.end('')
})

test('eight at a time, in order of arrival whatever the priority, and nothing on failure', async () => {
  const answers: (Resource | null)[] = []
  loader.basePath = 'http://cdn/'
  for (let i = 0; i < 10; i++) loader.load(`${i}.txt`, 'text', file => answers.push(file), { priority: i === 9 ? 0 : 5 })
  loader.load('http://other/x.txt', 'text', file => answers.push(file))
  expect(loader.loading).toBe(8)
  await downloads[3].end('three')
  await downloads[5].end(null)
  await downloads[0].end('zero')
  expect(answers.map(file => file && [file.url, file.data])).toEqual([['3.txt', 'three'], null, ['0.txt', 'zero']])
  expect(addresses().slice(7)).toEqual(['http://cdn/7.txt', 'http://cdn/8.txt', 'http://cdn/9.txt', 'http://other/x.txt'])
})

test('one download serves all who ask, and a loaded file answers inside the request', async () => {
  const seen: string[] = []
  loader.load('a.txt', 'text', () => {
    seen.push('first')
    throw new Error('broken')
  })
  loader.load('./a.txt', 'text', () => seen.push('second'))
  await downloads[0].end('a')
  loader.load('a.txt', 'text', file => seen.push(String(file?.data)))
  expect(seen).toEqual(['first', 'second', 'a'])
  expect(downloads).toHaveLength(1)
  expect(errors).toHaveLength(1)

  loader.load('b.txt', 'text', () => {}, { cache: false })
  await downloads[1].end('b')
  expect([loader.get('a.txt')?.data, loader.get('b.txt')]).toEqual(['a', null])
})

test('a cancelled request is silent and gives its place away; asked for again it starts anew', async () => {
  const silent = vi.fn()
  const heard = vi.fn()
  for (let i = 0; i < 9; i++) loader.load(`${i}.txt`, 'text', silent)
  loader.cancel('8.txt')
  loader.cancel('0.txt')
  loader.load('0.txt', 'text', heard)
  expect(downloads[0].signal.aborted).toBe(true)
  await eventually(() => expect(addresses()).toHaveLength(9))
  expect(addresses()[8]).toBe('0.txt')
  await downloads[8].end('again')
  expect(heard.mock.calls[0][0].data).toBe('again')

  loader.load('1.txt', 'text', heard, { keep: true })
  loader.cancel('1.txt')
  await downloads[1].end('kept')
  expect(heard).toHaveBeenCalledTimes(2)
  expect(silent).not.toHaveBeenCalled()
})

test('what somebody holds stays, the rest is destroyed once and may be loaded again', async () => {
  for (const name of ['locked', 'shown', 'idle', 'cleared']) loader.load(name, 'text', () => {})
  for (const download of downloads) await download.end(download.address)
  loader.get('locked')!.lock = true
  const cleared = loader.get('cleared')!
  loader.clear('cleared')
  loader.clear('shown')
  cleared.destroy()
  loader.destroyUnused()
  expect(destroyed).toEqual(['cleared', 'idle'])
  expect(loader.get('shown')?.destroyed).toBe(false)
  loader.load('idle', 'text', () => {})
  expect(downloads).toHaveLength(5)
})

test('what nobody cancels comes once the line is back, and what the server lacks is asked for ever more seldom', async () => {
  vi.useFakeTimers()
  let isLost = true
  let isThere = false
  const open = vi.fn(async (address: string, _signal: AbortSignal, _isFresh: boolean) => {
    if (isLost) throw new TypeError('no network')
    return new Response('there', { status: address === 'none.txt' && !isThere ? 404 : 200 })
  })
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  loader.onMissing = vi.fn()
  const [shown, missing, left, kept] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()]
  loader.load('a.txt', 'text', file => shown(file?.data))
  loader.load('none.txt', 'text', file => missing(file?.data))
  loader.load('left.txt', 'text', file => left(file?.data))
  loader.load('left.txt', 'text', file => kept(file?.data), { keep: true })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(loader.onMissing).not.toHaveBeenCalled()
  loader.cancel('left.txt')
  isLost = false
  await vi.advanceTimersByTimeAsync(10_000)
  expect([shown, missing, left, kept].map(({ mock }) => mock.calls.flat())).toEqual([
    [undefined, 'there'],
    [undefined],
    [undefined],
    [undefined, 'there'],
  ])
  expect(loader.onMissing).toHaveBeenCalled()
  open.mockClear()
  await vi.advanceTimersByTimeAsync(24 * 3_600_000)
  expect(open.mock.calls.length).toBeLessThan(40)
  // The browser may have kept the answer that there is none.
  expect(open.mock.calls.every(([address, , isFresh]) => address === 'none.txt' && isFresh)).toBe(true)
  isThere = true
  loader.load('none.txt', 'text', () => {})
  await vi.advanceTimersByTimeAsync(0)
  vi.useRealTimers()
  expect(missing.mock.calls).toEqual([[undefined], ['there']])
})

test('files that somebody on the way blocks for good hold up no others', async () => {
  vi.useFakeTimers()
  const open = async (address: string) => {
    await new Promise(resolve => setTimeout(resolve, 200))
    if (address.startsWith('blocked')) throw new TypeError('blocked')
    return new Response('there')
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  for (const url of ['blocked1', 'blocked2', 'blocked3']) loader.load(url, 'text', () => {})
  await vi.advanceTimersByTimeAsync(6000)
  const ahead = vi.fn()
  for (let i = 0; i < 200; i++) loader.load(`${i}.txt`, 'text', file => ahead(file?.data), { priority: 0 })
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  expect(ahead.mock.calls).toEqual(Array(200).fill(['there']))
})

test('files that were loaded ahead come within a quarter of a minute once the line is back', async () => {
  vi.useFakeTimers()
  let isLost = true
  const open = async () => {
    if (isLost) throw new TypeError('no network')
    return new Response('there')
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  for (let i = 0; i < 8; i++) loader.load(`${i}.txt`, 'text', () => {}, { priority: 0 })
  await vi.advanceTimersByTimeAsync(10_000)
  isLost = false
  await vi.advanceTimersByTimeAsync(15_000)
  vi.useRealTimers()
  expect([0, 7].map(i => loader.get(`${i}.txt`)?.data)).toEqual(['there', 'there'])
})

test('what the server lacked for a quarter of a minute comes some seconds later, also where several have asked for it', async () => {
  vi.useFakeTimers()
  const begun = performance.now()
  const open = async () => new Response('there', { status: performance.now() - begun < 15_000 ? 404 : 200 })
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  const heard = [vi.fn(), vi.fn(), vi.fn()]
  for (const done of heard) {
    loader.load('a.txt', 'text', file => done(file?.data))
    await vi.advanceTimersByTimeAsync(100)
  }
  await vi.advanceTimersByTimeAsync(19_000)
  vi.useRealTimers()
  expect(heard.map(({ mock }) => mock.calls.at(-1))).toEqual([['there'], ['there'], ['there']])
})

test('a damaged file is loaded anew past the cache of the browser, once; who loads it may know better than its type', async () => {
  const asked: [string, boolean][] = []
  const open = async (address: string, _signal: AbortSignal, isFresh: boolean) => {
    asked.push([address, isFresh])
    if (isFresh && address !== 'never.json') return new Response('"whole"')
    return new Response(address === 'half.json' ? '"half"' : '"cut')
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  const check = (data: unknown) => {
    if (data !== 'whole') throw new Error('damaged')
  }
  const load = async (url: string) =>
    (await new Promise<Resource | null>(done => loader.load(url, 'json', done, { check })))?.data
  expect([await load('cut.json'), await load('half.json'), await load('never.json')]).toEqual(['whole', 'whole', undefined])
  expect(asked).toEqual(['cut.json', 'half.json', 'never.json'].flatMap(url => [false, true].map(isFresh => [url, isFresh])))
})

test('a file that has proved damaged comes past the cache of the browser also when the line breaks meanwhile', async () => {
  vi.useFakeTimers()
  let isLost = true
  const open = async (_address: string, _signal: AbortSignal, isFresh: boolean) => {
    if (isLost) throw new TypeError('no network')
    return new Response(isFresh ? 'whole' : 'damaged')
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  const done = vi.fn()
  loader.load('a.txt', 'text', file => done(file?.data), { isFresh: true })
  await vi.advanceTimersByTimeAsync(10_000)
  isLost = false
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect(done.mock.calls).toEqual([[undefined], ['whole']])
})

test('loads wait for the stamps, which are read once and change an address only with its file; without them all addresses stay', async () => {
  for (const [stamps, address] of [
    ['{"a.txt":"v1"}', 'http://cdn/a.v1.txt'],
    ['{"a.txt":"v2"}', 'http://cdn/a.v2.txt'],
    ['{"b.txt":"v3"}', 'http://cdn/a.txt'],
    [null, 'http://cdn/a.txt'],
  ]) {
    const asked: string[] = []
    const open = async (url: string) => {
      asked.push(url)
      return url.includes('stamps') ? new Response(stamps, { status: stamps ? 200 : 404 }) : new Response('a')
    }
    const stamped = new ResourceLoader(open, {}, error => errors.push(error), { [startSettings.stamps]: '' })
    stamped.basePath = 'http://cdn/'
    for (const url of ['a.txt', 'c.txt']) await new Promise(done => stamped.load(url, 'text', done))
    expect(asked).toEqual(['http://cdn/resources/stamps.json', address, 'http://cdn/c.txt'])
  }
})

test('a page that was delivered with the stamp of the list loads nothing without it, and asks again', async () => {
  vi.useFakeTimers()
  const asked: string[] = []
  let isDown = true
  const open = async (url: string) => {
    asked.push(url)
    if (url.includes('stamps') && isDown) throw new TypeError('no network')
    return new Response(url.includes('stamps') ? '{"a.txt":"v1"}' : 'a', { status: url === 'http://cdn/a.txt' ? 404 : 200 })
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error), { [startSettings.stamps]: 'v0' })
  loader.basePath = 'http://cdn/'
  const load = async () => {
    const loading = new Promise<Resource | null>(done => loader.load('a.txt', 'text', done))
    await vi.advanceTimersByTimeAsync(20_000)
    return (await loading)?.data
  }
  expect(await load()).toBeUndefined()
  isDown = false
  expect(await load()).toBe('a')
  vi.useRealTimers()
  expect(asked.slice(-2)).toEqual(['http://cdn/resources/stamps.v0.json', 'http://cdn/a.v1.txt'])
  expect([loader.hasStamps({ 'a.txt': 'v1' }), loader.hasStamps({ 'a.txt': 'v2' })]).toEqual([true, false])
  const withoutList = new ResourceLoader(open, {}, () => {})
  expect(withoutList.hasStamps({ 'a.txt': 'v1' })).toBe(true)
})

test('however often the start asks for the small files, one download brings them, and another one only if it has failed', async () => {
  vi.useFakeTimers()
  const asked = vi.fn()
  const answers: ((answer: Response) => void)[] = []
  const open = (url: string) => {
    asked(url)
    return new Promise<Response>(resolve => answers.push(resolve))
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  loader.timer = timer
  const read = async (seconds: number) => {
    loader.readPack('pack')
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return asked.mock.calls.length
  }
  expect([await read(1), await read(1)]).toEqual([1, 1])
  answers[0](new Response(null, { status: 404 }))
  await vi.advanceTimersByTimeAsync(1000)
  // It would also have come by itself, some seconds later.
  expect([await read(1), await read(60)]).toEqual([2, 2])
  answers[1](new Response(packFiles(new Map()) as BodyInit))
  expect([await read(1), await read(60)]).toEqual([2, 2])
  vi.useRealTimers()
})

test('small files that came together need no download, and loads ahead wait for them', async () => {
  const asked: string[] = []
  const pack = packFiles(new Map(['a.lh', 'b.lh'].map(name => [name, new TextEncoder().encode(`"${name} 包"`)])))
  let arrive = () => {}
  const open = async (url: string) => {
    asked.push(url)
    if (url === 'pack') await new Promise<void>(resolve => (arrive = resolve))
    return new Response(url === 'pack' ? (pack as BodyInit) : '"alone"')
  }
  const loader = new ResourceLoader(open, {}, error => errors.push(error))
  const load = (url: string, priority: number) =>
    new Promise(done => loader.load(url, 'json', file => done(file?.data), { priority }))
  loader.readPack('pack')
  const [ahead, wanted] = [load('a.lh', 0), load('b.lh', 1000)]
  expect(await wanted).toBe('alone')
  arrive()
  expect([await ahead, await load('c.lh', 0)]).toEqual(['a.lh 包', 'alone'])
  expect(asked).toEqual(['pack', 'b.lh', 'c.lh'])
})
