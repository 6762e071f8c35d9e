import { expect, onTestFinished, test, vi } from 'vitest'
import { eventually } from '#testing/eventually'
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

test('music that changes to and fro on a slow line is downloaded once, and leaves room for pictures', async () => {
  vi.useFakeTimers()
  onTestFinished(() => {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  })
  const player = new Player()
  vi.stubGlobal('Audio', function Audio() {
    return player
  })
  vi.stubGlobal('document', new EventTarget())
  vi.stubGlobal('addEventListener', () => {})
  const asked: string[] = []
  const answers = new Map<string, (answer: Response) => void>()
  const files = new FileSource(address => {
    asked.push(address)
    return new Promise(resolve => answers.set(address, resolve))
  })
  const music = new BrowserMusic(files)
  for (const piece of ['home', 'battle', 'home', 'battle', 'home']) {
    music.play(piece, 1)
    await vi.advanceTimersByTimeAsync(1000)
  }
  void files.bring('picture', async () => {}, { canWait: true })
  await vi.advanceTimersByTimeAsync(1000)
  expect(asked).toEqual(['home', 'battle', 'picture'])
  vi.useRealTimers()
  answers.get('home')!(new Response('music'))
  await eventually(() => expect([player.src.slice(0, 5), player.paused]).toEqual(['blob:', false]))
})
