/*
 * Drives runFrames with made-up clocks and a made-up page, and reads the outcome from a real
 * FrameClock. now feeds the clock of the frames, and slept is what the wall clock has gained on
 * it, by sleep or by a change of its setting. No frame runs by itself: pass moves the time and
 * calls the loop that was last asked for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FrameClock } from '../frameClock'
import { runFrames } from './frames'

afterEach(() => vi.unstubAllGlobals())

let now: number
let slept: number
let hidden: boolean
let frame: (time: number) => void
let changed: () => void
let clock: FrameClock

const pass = (milliseconds: number) => {
  now += milliseconds
  frame(now)
}

beforeEach(() => {
  now = slept = 0
  hidden = false
  vi.stubGlobal('performance', { now: () => now })
  vi.stubGlobal('Date', { now: () => 1_800_000_000_000 + now + slept })
  vi.stubGlobal('requestAnimationFrame', (call: typeof frame) => {
    frame = call
  })
  const page = { addEventListener: (_: string, call: typeof changed) => (changed = call) }
  vi.stubGlobal('document', Object.defineProperty(page, 'hidden', { get: () => hidden }))
  clock = new FrameClock(() => {})
  runFrames(clock)
})

test('on a faster screen the clock keeps its pace, unless it hurries', () => {
  const framesIn = (turns: number) => {
    const before = clock.count
    // 100 / 6 ms is a frame at 60 Hz. Steps come 30 times a second, so 12 turns give 6 of them.
    for (let i = 0; i < turns; i++) pass(100 / 6)
    return clock.count - before
  }
  framesIn(2)
  expect(framesIn(12)).toBe(6)
  clock.hurries = () => true
  expect(framesIn(12)).toBe(12)
  clock.hurries = () => false
  expect(framesIn(12)).toBe(6)
})

test('the real time goes on while the page is hidden, also while the device sleeps and its frame clock stands still', () => {
  const turn = (flag: boolean) => {
    hidden = flag
    changed()
  }
  pass(40)
  expect([clock.now, clock.realNow]).toEqual([40, 40])

  turn(true)
  now += 60_000
  // Only the wall clock sees these 30 minutes. The real time adds up to 40 + 60,000 + 1,800,000 +
  // 40 = 1,860,080, while the game's own time leaves the absence out.
  slept += 1_800_000
  turn(false)
  pass(40)
  expect(clock.now).toBeLessThan(100)
  expect(Math.round(clock.realNow)).toBe(1_860_080)

  // A player who sets the clock of his device does not change the game's clock.
  slept += 3_600_000
  pass(40)
  expect(Math.round(clock.realNow)).toBe(1_860_120)
})

test('after an absence it is sure how long that was, unless the clock of the device says something else than its frames', () => {
  const returned: boolean[] = []
  clock.returned = isSure => returned.push(isSure)
  const after = (away: number, set: number) => {
    hidden = true
    changed()
    now += away
    slept += set
    // No event tells of the return. runFrames remembers that the page was hidden until its next
    // frame.
    hidden = false
    const before = clock.realNow
    pass(40)
    return [...returned.splice(0), Math.round(clock.realNow - before)]
  }
  pass(40)
  expect(after(30_000, 5000)).toEqual([35_040])
  expect(after(90_000, 5000)).toEqual([true, 95_040])
  expect(after(5000, 172_800_000)).toEqual([false, 172_805_040])
  // Time never goes back.
  expect(after(5000, -3_600_000)).toEqual([false, 5040])
})
