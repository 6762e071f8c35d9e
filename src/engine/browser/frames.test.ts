import { afterEach, expect, test, vi } from 'vitest'
import { FrameClock } from '../frameClock'
import { runFrames } from './frames'

afterEach(() => vi.unstubAllGlobals())

test('the real time goes on while the page is hidden, also while the device sleeps and its frame clock stands still', () => {
  let now = 0
  let slept = 0
  let hidden = false
  let frame = (_: number) => {}
  let changed = () => {}
  vi.stubGlobal('performance', { now: () => now })
  vi.stubGlobal('Date', { now: () => 1_800_000_000_000 + now + slept })
  vi.stubGlobal('requestAnimationFrame', (call: typeof frame) => {
    frame = call
  })
  const page = { addEventListener: (_: string, call: typeof changed) => (changed = call) }
  vi.stubGlobal('document', Object.defineProperty(page, 'hidden', { get: () => hidden }))
  const turn = (flag: boolean) => {
    hidden = flag
    changed()
  }
  const pass = (milliseconds: number) => {
    now += milliseconds
    frame(now)
  }

  const clock = new FrameClock(() => {})
  runFrames(clock)
  pass(40)
  expect([clock.now, clock.realNow]).toEqual([40, 40])

  turn(true)
  now += 60_000
  slept += 1_800_000
  turn(false)
  pass(40)
  expect(clock.now).toBeLessThan(100)
  expect(Math.round(clock.realNow)).toBe(1_860_080)

  // Somebody who sets the clock of his device while he plays does not change the game's.
  slept += 3_600_000
  pass(40)
  expect(Math.round(clock.realNow)).toBe(1_860_120)
})
