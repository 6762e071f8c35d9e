import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FileSource } from '../fileSource'
import { BrowserMusic } from './music'

class Player extends EventTarget {
  src = ''
  paused = true
  async play() {
    this.paused = false
  }
  pause() {
    this.paused = true
  }
}

let player: Player
let page: EventTarget & { hidden?: boolean }
let files: FileSource
let music: BrowserMusic
/** What was asked for, in order, and how the test answers it. */
let asked: string[]
let answers: Map<string, (answer: Response) => void>

beforeEach(() => {
  vi.useFakeTimers()
  player = new Player()
  page = new EventTarget()
  // An ordinary function, since an arrow function cannot be called with new. The object it returns
  // becomes the result of new.
  vi.stubGlobal('Audio', function Audio() {
    return player
  })
  vi.stubGlobal('document', page)
  vi.stubGlobal('addEventListener', () => {})
  asked = []
  answers = new Map()
  files = new FileSource(address => {
    asked.push(address)
    return new Promise(resolve => answers.set(address, resolve))
  })
  // The spy lets the calls through. arrive needs their promises.
  vi.spyOn(files, 'bring')
  music = new BrowserMusic(files)
})

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const wait = (ms = 1000) => vi.advanceTimersByTimeAsync(ms)
const wish = async (piece: string) => {
  music.play(piece, 1)
  await wait()
}
const arrive = async (piece: string) => {
  const { calls, results } = vi.mocked(files.bring).mock
  answers.get(piece)!(new Response(piece))
  // Waits until the last call for this piece has dealt with the answer, not just until the answer
  // is there.
  await results[calls.findLastIndex(([url]) => url === piece)].value
}
/** The address of what plays. */
const heard = () => (player.paused ? null : player.src)

test('music that changes to and fro on a slow line is downloaded once, and leaves room for pictures', async () => {
  for (const piece of ['home', 'tower', 'home', 'tower', 'home']) await wish(piece)
  void files.bring('picture', async () => {}, { canWait: true })
  await wait()
  // The tower was wished for twice but never asked for, as home was still on its way. That leaves
  // the line free for the picture.
  expect(asked).toEqual(['home', 'picture'])
  await arrive('home')
  expect(heard()).toMatch('blob:')
})

test('a player who is back home before the music of the tower has come hears his music go on', async () => {
  await wish('home')
  await arrive('home')
  const home = heard()
  await wish('tower')
  expect(heard()).toBeNull()
  await wish('home')
  // The tower comes when home is wanted again, so it must not take over. It is kept, though: the
  // later wish plays it without a second download.
  await arrive('tower')
  expect(heard()).toBe(home)
  await wish('tower')
  expect(heard()).not.toBe(home)
  expect([heard(), asked]).toEqual([expect.stringMatching('blob:'), ['home', 'tower']])
})

test('silent music rests, and is not downloaded', async () => {
  music.play('home', 0)
  await wait()
  expect(asked).toEqual([])
  await wish('home')
  await arrive('home')
  const home = heard()
  const hide = (hidden: boolean) => {
    page.hidden = hidden
    page.dispatchEvent(new Event('visibilitychange'))
  }
  // Three ways to fall silent, each with its way back: a hidden page, a volume of 0, and a stop.
  // The same address afterwards shows that the piece was kept.
  for (const [silence, sound] of [
    [() => hide(true), () => hide(false)],
    [() => Object.assign(music, { volume: 0 }), () => Object.assign(music, { volume: 1 })],
    [() => music.stop(), () => music.play('home', 1)],
  ]) {
    silence()
    expect(heard()).toBeNull()
    sound()
    expect(heard()).toBe(home)
  }
})

test('a piece that cannot be played is loaded anew while somebody wants it', async () => {
  await wish('home')
  await arrive('home')
  // The failed piece is not used again but fetched once more within the minute. After the second
  // failure the music is stopped, and the number of downloads stays at two.
  player.dispatchEvent(new Event('error'))
  await wait(60_000)
  expect(asked).toEqual(['home', 'home'])
  await arrive('home')
  expect(heard()).toMatch('blob:')
  player.dispatchEvent(new Event('error'))
  music.stop()
  await wait(60_000)
  expect(asked).toHaveLength(2)
})
