import { glockenspiel } from './instruments'
import type { Mix } from './mix'
import { breath, cycle, type Instrument, pitchOf, ROUND, struck, tone, type Wave, wave } from './wave'

// What sound effects are put together from, beside the instruments.

const sine = cycle(1)

/** From one pitch to another, by equal steps for the ear. */
export const glide = (from: number, to: number, seconds: number) => (t: number) => from * (to / from) ** Math.min(1, t / seconds)

/** Air that is pushed aside. */
export const whoosh = (seconds: number, from: number, to: number, width = 0.7, seed = 3): Wave =>
  breath(seconds, glide(from, to, seconds), width, t => Math.sin((Math.PI * t) / seconds) ** 2, seed)

export const crash = (seconds: number, pitch: number, half: number, seed = 4): Wave =>
  breath(
    seconds,
    t => pitch * (0.35 + 0.65 * 2 ** (-t / half)),
    1.1,
    t => struck(t, half, 0.0008),
    seed,
  )

/** Notes one after another, each a little louder than the one before. */
export function run(mix: Mix, play: Instrument, notes: string, at: number, step: number, loud = 0.5): Mix {
  for (const [i, name] of notes.split(' ').entries())
    mix.add(play(pitchOf(name), step * 2), at + i * step, loud * (0.8 + 0.06 * i), (i % 3) * 0.2 - 0.2, 0.3)
  return mix
}

/** High bells at random moments. */
export function glitter(mix: Mix, at: number, seconds: number, count: number, loud = 0.16, low = 2100): Mix {
  for (let i = 0; i < count; i++) {
    const part = i / count
    const pitch = low * 2 ** ([0, 4, 7, 12, 16, 19][(i * 5) % 6] / 12)
    mix.add(
      glockenspiel(pitch, 0.2),
      at + part * seconds + (i % 3) * 0.011,
      loud * (1 - part * 0.6),
      Math.sin(i * 2.4) * 0.7,
      0.5,
    )
  }
  return mix
}

export const coin = (pitch: number): Wave =>
  wave(
    0.35,
    t =>
      (Math.sin(ROUND * pitch * t) + 0.7 * Math.sin(ROUND * pitch * 1.483 * t) + 0.4 * Math.sin(ROUND * pitch * 2.31 * t)) *
      struck(t, 0.035, 0.0006) *
      0.4,
  )

/** Metal struck hard. */
export const anvil = (pitch: number): Wave =>
  wave(
    0.9,
    t =>
      [1, 1.72, 2.43, 3.37, 4.61].reduce(
        (sum, part, i) => sum + (Math.sin(ROUND * pitch * part * t) * struck(t, 0.11 / (1 + i * 0.6), 0.0006)) / (i + 1.4),
        0,
      ) * 0.5,
  )

export const bubble = (from: number, to: number, seconds = 0.07): Wave =>
  tone(seconds * 2, sine, glide(from, to, seconds), t => struck(t, seconds * 0.4, 0.004))
