import { RATE, type Wave } from './wave'

export interface Stereo {
  left: Wave
  right: Wave
}

// Delays of a small hall in samples; the right ear hears a little later.
const ECHOES = [1557, 1617, 1491, 1422, 1277, 1356]
const BLURS = [556, 441, 341, 225]
const RIGHT = 23

/** What still rings at the end fades within these seconds, or it would click. */
const FADE = 0.08

/** Everything that sounds together, with a room around it. */
export class Mix {
  private readonly left: Wave
  private readonly right: Wave
  private readonly sent: Wave

  constructor(readonly seconds: number) {
    const length = Math.round(seconds * RATE)
    this.left = new Float32Array(length)
    this.right = new Float32Array(length)
    this.sent = new Float32Array(length)
  }

  /** `side` from -1, left, to 1; `room` is the share that echoes. What reaches over the end is cut. */
  add(sound: Wave, at = 0, loud = 1, side = 0, room = 0.25): this {
    const start = Math.round(at * RATE)
    const l = loud * Math.cos(((side + 1) * Math.PI) / 4) * Math.SQRT2
    const r = loud * Math.sin(((side + 1) * Math.PI) / 4) * Math.SQRT2
    const end = Math.min(sound.length, this.left.length - start)
    for (let i = 0; i < end; i++) {
      const value = sound[i]
      this.left[start + i] += value * l
      this.right[start + i] += value * r
      this.sent[start + i] += value * loud * room
    }
    return this
  }

  /** `decay` from 0 to 1: how long the room rings. */
  finish(decay = 0.78): Stereo {
    const ear = (dry: Wave, later: number) => {
      const wet = hall(this.sent, decay, later)
      return dry.map((v, i) => (v + wet[i]) * Math.min(1, (dry.length - 1 - i) / (FADE * RATE)))
    }
    return { left: ear(this.left, 0), right: ear(this.right, RIGHT) }
  }
}

function hall(sound: Wave, decay: number, later: number): Wave {
  let out = new Float32Array(sound.length)
  for (const echo of ECHOES) {
    const line = new Float32Array(echo + later)
    let soft = 0
    for (let i = 0, at = 0; i < sound.length; i++, at = at + 1 === line.length ? 0 : at + 1) {
      const value = line[at]
      soft = value * 0.72 + soft * 0.28
      line[at] = sound[i] + soft * decay
      out[i] += value / ECHOES.length
    }
  }
  for (const blur of BLURS) {
    const line = new Float32Array(blur + later)
    const blurred = new Float32Array(out.length)
    for (let i = 0, at = 0; i < out.length; i++, at = at + 1 === line.length ? 0 : at + 1) {
      const value = line[at]
      blurred[i] = value - out[i]
      line[at] = out[i] + value * 0.5
    }
    out = blurred
  }
  return out
}
