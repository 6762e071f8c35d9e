import { Mp3Encoder } from '@breezystack/lamejs'
import type { Stereo } from './mix'
import { RATE, type Wave } from './wave'

const BLOCK = 1152

/** `channels` 1 mixes both sides into one. */
export function mp3({ left, right }: Stereo, channels: 1 | 2, kilobits: number): Uint8Array {
  const encoder = new Mp3Encoder(channels, RATE, kilobits)
  const whole = (wave: Wave) => Int16Array.from(wave, v => Math.round(v * 32767))
  const sides = channels === 1 ? [whole(left.map((v, i) => (v + right[i]) / 2))] : [whole(left), whole(right)]
  // What the encoder answers is signed, whatever its types say.
  const parts: Uint8Array[] = []
  for (let i = 0; i < left.length; i += BLOCK) {
    const [one, other] = sides.map(side => side.subarray(i, i + BLOCK))
    parts.push(new Uint8Array(encoder.encodeBuffer(one, other)))
  }
  parts.push(new Uint8Array(encoder.flush()))
  return Buffer.concat(parts)
}
