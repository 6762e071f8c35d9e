import type { Stereo } from './mix'
import { RATE, type Wave } from './wave'

/** No sample lies above this, so that the encoder's small errors never clip. */
export const CEILING = 0.84

/** Above this, peaks are rounded off. */
const KNEE = 0.6

/** Brings a sound to a loudness in LUFS. Peaks that would clip are rounded off, which ears do not notice in short sounds. */
export function leveled(sound: Stereo, target: number): Stereo {
  const gain = 10 ** ((target - loudness(sound)) / 20)
  const round = (v: number) => {
    const size = Math.abs(v * gain)
    const room = CEILING - KNEE
    return Math.sign(v) * (size <= KNEE ? size : KNEE + room * Math.tanh((size - KNEE) / room))
  }
  return { left: sound.left.map(round), right: sound.right.map(round) }
}

/** Loudness in LUFS of the loud parts: what a listener would call its volume. */
export function loudness({ left, right }: Stereo): number {
  const [l, r] = [weighted(left), weighted(right)]
  const block = Math.round(RATE * 0.4)
  const step = block / 4
  const powers: number[] = []
  for (let from = 0; from === 0 || from + block <= l.length; from += step) {
    let sum = 0
    for (let i = from; i < Math.min(from + block, l.length); i++) sum += l[i] * l[i] + r[i] * r[i]
    powers.push(sum / Math.min(block, l.length))
  }
  const mean = (list: number[]) => list.reduce((s, v) => s + v, 0) / Math.max(1, list.length)
  const heard = powers.filter(p => p > 1e-7)
  const gate = mean(heard) / 10
  return -0.691 + 10 * Math.log10(mean(heard.filter(p => p > gate)) || 1e-12)
}

/** As ears weigh pitches: less of the lowest, more of the high ones. */
const weighted = (sound: Wave) => filtered(filtered(sound, SHELF), BOTTOM)

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number]

const SHELF = shelf(1681.97, 3.99984, 0.70717)
const BOTTOM = highPass(38.135, 0.50033)

function shelf(pitch: number, gain: number, q: number): Filter {
  const k = Math.tan((Math.PI * pitch) / RATE)
  const high = 10 ** (gain / 20)
  const band = high ** 0.49967
  const a0 = 1 + k / q + k * k
  return [
    (high + (band * k) / q + k * k) / a0,
    (2 * (k * k - high)) / a0,
    (high - (band * k) / q + k * k) / a0,
    (2 * (k * k - 1)) / a0,
    (1 - k / q + k * k) / a0,
  ]
}

function highPass(pitch: number, q: number): Filter {
  const k = Math.tan((Math.PI * pitch) / RATE)
  const a0 = 1 + k / q + k * k
  return [1, -2, 1, (2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0]
}

function filtered(sound: Wave, [b0, b1, b2, a1, a2]: Filter): Wave {
  let x1 = 0
  let x2 = 0
  let y1 = 0
  let y2 = 0
  return sound.map(x => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
    x2 = x1
    x1 = x
    y2 = y1
    y1 = y
    return y
  })
}
