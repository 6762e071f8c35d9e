import { breath, cycle, dull, held, type Instrument, plucked, ROUND, struck, together, tone, type Wave, wave } from './wave'

const sine = cycle(1)

/** Bars of metal, high and clear. */
export const glockenspiel: Instrument = pitch =>
  wave(1.8, t => {
    const ring = Math.sin(ROUND * pitch * t) * struck(t, 0.28)
    return (
      ring * 0.75 +
      Math.sin(ROUND * pitch * 2.756 * t) * struck(t, 0.06) * 0.2 +
      Math.sin(ROUND * pitch * 5.4 * t) * struck(t, 0.02) * 0.08
    )
  })

/** A music box: softer, and round. */
export const celesta: Instrument = pitch =>
  wave(1.6, t => {
    const body = Math.sin(ROUND * pitch * t) + Math.sin(ROUND * pitch * 2.002 * t) * 0.16
    return body * struck(t, 0.24, 0.003) * 0.8 + Math.sin(ROUND * pitch * 4 * t) * struck(t, 0.04) * 0.14
  })

/** Bars of wood. */
export const marimba: Instrument = pitch =>
  wave(0.7, t => Math.sin(ROUND * pitch * t) * struck(t, 0.09) + Math.sin(ROUND * pitch * 3.93 * t) * struck(t, 0.018) * 0.3)

export const harp: Instrument = (pitch, seconds) => dull(plucked(pitch, Math.min(2.4, seconds + 1.2), 0.75, 0.5), 3800)
export const lute: Instrument = (pitch, seconds) => dull(plucked(pitch, seconds + 0.4, 0.45, 0.28), 4500)
export const pizzicato: Instrument = pitch => dull(plucked(pitch, 0.6, 0.82, 0.08), 2200)

const vibrato = (t: number, depth: number) => 1 + depth * Math.sin(ROUND * 5.1 * t) * Math.min(1, Math.max(0, (t - 0.22) / 0.3))

const fluteShape = cycle(1, 0.22, 0.09, 0.03)
export const flute: Instrument = (pitch, seconds) => {
  const loud = (t: number) => held(t, seconds * 0.94, 0.05, 0.09) * (0.92 + 0.08 * Math.sin(ROUND * 4.7 * t))
  const air = breath(
    seconds + 0.1,
    () => pitch * 1.02,
    0.25,
    t => loud(t) * 0.02 * (1 + 2 * 2 ** (-t / 0.03)),
    Math.round(pitch),
  )
  return together(
    tone(seconds + 0.1, fluteShape, t => pitch * vibrato(t, 0.006), loud),
    air,
  )
}

const reedShape = cycle(1, 0.06, 0.42, 0.04, 0.2, 0.03, 0.09)
export const clarinet: Instrument = (pitch, seconds) =>
  tone(
    seconds + 0.12,
    reedShape,
    t => pitch * vibrato(t, 0.003),
    t => held(t, seconds * 0.95, 0.06, 0.1),
  )

const bowed = cycle(...Array.from({ length: 11 }, (_, i) => 1 / (i + 1) ** 1.35))
/** Several players, never quite in tune. */
export const strings: Instrument = (pitch, seconds) => {
  const loud = (t: number) => held(t, seconds, 0.28, 0.5) / 3
  const player = (i: number) =>
    tone(
      seconds + 0.5,
      bowed,
      t => pitch * (1 + (i - 1) * 0.0035 + 0.0022 * Math.sin(ROUND * (4.3 + i * 0.6) * t)),
      loud,
      i * 0.31,
    )
  return dull(together(player(0), player(1), player(2)), 2400)
}

const hornShape = cycle(1, 0.72, 0.5, 0.32, 0.2, 0.12, 0.07)
export const horn: Instrument = (pitch, seconds) => {
  const loud = (t: number) => held(t, seconds * 0.96, 0.035, 0.12) * (0.85 + 0.25 * 2 ** (-t / 0.06))
  return dull(
    tone(seconds + 0.14, hornShape, t => pitch * vibrato(t, 0.004) * (1 - 0.02 * 2 ** (-t / 0.012)), loud),
    2600,
  )
}

const voiceShape = cycle(1, 0.5, 0.34, 0.1, 0.06)
/** Voices that sing "ah". */
export const choir: Instrument = (pitch, seconds) => {
  const singer = (i: number) =>
    tone(
      seconds + 0.6,
      voiceShape,
      t => pitch * (1 + (i - 1) * 0.004 + 0.004 * Math.sin(ROUND * (4.8 + i * 0.5) * t + i)),
      t => held(t, seconds, 0.3, 0.6) / 3,
      i * 0.4,
    )
  return dull(together(singer(0), singer(1), singer(2)), 1900)
}

const bassShape = cycle(1, 0.6, 0.32, 0.14)
export const bass: Instrument = (pitch, seconds) =>
  tone(
    seconds + 0.1,
    bassShape,
    () => pitch,
    t => held(t, seconds * 0.85, 0.012, 0.09) * (0.55 + 0.45 * 2 ** (-t / 0.2)),
  )

// Drums have no pitch to speak of.

/** A skin that is beaten: its pitch falls from `high` to `low`. */
export const drum = (high: number, low: number, half: number): Wave =>
  together(
    tone(
      half * 7,
      sine,
      t => low + (high - low) * 2 ** (-t / 0.018),
      t => struck(t, half, 0.001),
    ),
    breath(
      0.05,
      () => high * 6,
      1,
      t => struck(t, 0.006, 0.0005) * 0.2,
    ),
  )

export const shaker = (loud = 1): Wave =>
  breath(
    0.09,
    () => 6400,
    0.9,
    t => Math.min(1, t / 0.012) * 2 ** (-t / 0.018) * loud,
    5,
  )

export const tambourine = (): Wave =>
  together(
    breath(
      0.22,
      () => 6700,
      0.5,
      t => struck(t, 0.035, 0.001) * 0.7,
      9,
    ),
    wave(
      0.3,
      t => (Math.sin(ROUND * 5230 * t) + Math.sin(ROUND * 6170 * t) + Math.sin(ROUND * 6670 * t)) * struck(t, 0.04) * 0.07,
    ),
  )

export const block = (pitch = 880): Wave =>
  wave(0.14, t => (Math.sin(ROUND * pitch * t) + 0.6 * Math.sin(ROUND * pitch * 1.51 * t)) * struck(t, 0.014, 0.001) * 0.6)
