import { seeded } from '#core/math/random'

/** Samples a second. */
export const RATE = 44100

export type Wave = Float32Array
/** A played note: pitch in hertz, length in seconds without what rings on. */
export type Instrument = (pitch: number, seconds: number) => Wave

export const ROUND = Math.PI * 2

/** Seconds of sound from a function of time. */
export function wave(seconds: number, at: (t: number) => number): Wave {
  const out = new Float32Array(Math.round(seconds * RATE))
  for (let i = 0; i < out.length; i++) out[i] = at(i / RATE)
  return out
}

/** Rises within `attack` seconds and fades by half every `half`. */
export const struck = (t: number, half: number, attack = 0.002) => Math.min(1, t / attack) * 2 ** (-t / half)

/** Rises, holds and is let go at the end. */
export const held = (t: number, seconds: number, attack: number, release: number) =>
  Math.min(1, t / attack, Math.max(0, (seconds + release - t) / release))

const CYCLE = 2048

/** One cycle of a tone with these overtones, which can be read at any speed. With few overtones there is no aliasing. */
export function cycle(...overtones: number[]): Wave {
  const out = new Float32Array(CYCLE)
  const sum = overtones.reduce((s, v) => s + Math.abs(v), 0)
  for (let i = 0; i < CYCLE; i++) out[i] = overtones.reduce((s, v, k) => s + v * Math.sin((i / CYCLE) * ROUND * (k + 1)), 0) / sum
  return out
}

/** Plays a cycle; the pitch may change on the way. */
export function tone(seconds: number, shape: Wave, pitch: (t: number) => number, loud: (t: number) => number, start = 0): Wave {
  let place = start * CYCLE
  return wave(seconds, t => {
    const i = Math.floor(place)
    const part = place - i
    const value = shape[i % CYCLE] * (1 - part) + shape[(i + 1) % CYCLE] * part
    place = (place + (pitch(t) * CYCLE) / RATE) % CYCLE
    return value * loud(t)
  })
}

/** Noise around a pitch that may move, equally loud at all of them; a small `width` makes it whistle. */
export function breath(
  seconds: number,
  pitch: (t: number) => number,
  width: number,
  loud: (t: number) => number,
  seed = 1,
): Wave {
  const random = seeded(seed)
  let low = 0
  let band = 0
  return wave(seconds, t => {
    const middle = Math.min(pitch(t), RATE / 6.5)
    const f = 2 * Math.sin((Math.PI * middle) / RATE)
    const high = random() * 2 - 1 - low - width * band
    band += f * high
    low += f * band
    return band * Math.sqrt((width * RATE) / middle) * 0.35 * loud(t)
  })
}

/** Seconds in which a finger damps a string that still rings at its end. */
const DAMPED = 0.06

/** A plucked string: noise that repeats and gets duller each time. `soft`, from 0 to 1, tells how soft the finger is. */
export function plucked(pitch: number, seconds: number, soft: number, half: number, seed = 7): Wave {
  const random = seeded(seed + Math.round(pitch * 10))
  const period = RATE / pitch - 0.5
  const size = Math.floor(period)
  const part = period - size
  const string = new Float32Array(size + 1)
  let smooth = 0
  for (let i = 0; i < string.length; i++) {
    smooth += (random() * 2 - 1 - smooth) * (1 - soft * 0.9)
    string[i] = smooth
  }
  const middle = string.reduce((s, v) => s + v, 0) / string.length
  const loudest = string.reduce((m, v) => Math.max(m, Math.abs(v - middle)), 1e-6)
  for (let i = 0; i < string.length; i++) string[i] = (string[i] - middle) / loudest
  const loss = 2 ** (-1 / (half * pitch))
  const out = new Float32Array(Math.round(seconds * RATE))
  let last = 0
  for (let i = 0; i < out.length; i++) {
    const at = i % string.length
    const value = string[at] * part + string[(at + 1) % string.length] * (1 - part)
    out[i] = value * Math.min(1, (out.length - i) / (DAMPED * RATE))
    string[at] = ((value + last) / 2) * loss
    last = value
  }
  return out
}

/** A gentle low-pass filter. */
export function dull(sound: Wave, pitch: number): Wave {
  const keep = Math.exp((-ROUND * pitch) / RATE)
  let value = 0
  return sound.map(v => {
    value = v + (value - v) * keep
    return value
  })
}

/** Several sounds from one moment on, as long as the longest. */
export function together(...sounds: (Wave | [sound: Wave, at: number, loud?: number])[]): Wave {
  const parts = sounds.map(sound => (Array.isArray(sound) ? sound : ([sound, 0, 1] as const)))
  const out = new Float32Array(parts.reduce((n, [sound, at]) => Math.max(n, Math.round(at * RATE) + sound.length), 0))
  for (const [sound, at, loud = 1] of parts) {
    const start = Math.round(at * RATE)
    for (let i = 0; i < sound.length; i++) out[start + i] += sound[i] * loud
  }
  return out
}

/** Hertz of a note by its place on the keyboard, 69 = the A of 440. */
export const hertz = (key: number) => 440 * 2 ** ((key - 69) / 12)

const NAMES: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }

/** 'F#5' as a place on the keyboard. */
export function key(name: string): number {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(-?\d)$/.exec(name)!
  return NAMES[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + (Number(octave) + 1) * 12
}

export const pitchOf = (name: string) => hertz(key(name))
