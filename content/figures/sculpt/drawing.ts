import { type AnyColour, rgb } from './colour'
import { curve, DEGREE, type Vec2, type Vec3 } from './math'
import { Plates } from './plates'
import type { Sculpt } from './sculpt'

interface OvalOptions {
  /** 2 = ellipse, more = squarer. */
  power?: number
  /** Degrees. */
  turn?: number
  corners?: number
  rings?: number
}

/** Flat shapes laid on a sculpt, as seen from the front: eyes, mouths, runes. Sharp at any size and without light. */
export class Drawing extends Plates {
  constructor(private readonly ground: Sculpt) {
    super({ glow: 1, line: 0 })
  }

  /** The point of the surface behind (x, y), raised by `lift`: later strokes must lie higher than those below. */
  private point(x: number, y: number, lift: number, colour: AnyColour, bone: string): number {
    let z = 1.2
    for (let i = 0; i < 60; i++) {
      const d = this.ground.distance(x, y, z)
      if (d < 0.0008) break
      z -= d * 0.9
      if (z < -1) break
    }
    const n = this.ground.normal(x, y, z, 0.02)
    const at: Vec3 = [x + n[0] * lift, y + n[1] * lift, z + n[2] * lift]
    return this.vertex(at, n, rgb(colour), { [bone]: 1 })
  }

  /** A filled shape: `edge` gives its border, seen from the centre, for every angle. */
  shape(
    centre: Vec2,
    edge: (angle: number) => Vec2,
    lift: number,
    colour: AnyColour | ((dx: number, dy: number) => AnyColour),
    bone: string,
    corners = 20,
    rings = 3,
  ): this {
    const put = (dx: number, dy: number) =>
      this.point(centre[0] + dx, centre[1] + dy, lift, typeof colour === 'function' ? colour(dx, dy) : colour, bone)
    const middle = put(0, 0)
    let last: number[] | undefined
    for (let r = 1; r <= rings; r++) {
      const row = Array.from({ length: corners }, (_, i) => {
        const [dx, dy] = edge((i / corners) * Math.PI * 2)
        return put((dx * r) / rings, (dy * r) / rings)
      })
      for (let i = 0; i < corners; i++) {
        const j = (i + 1) % corners
        if (last) this.made.triangles.push(last[i], row[i], row[j], last[i], row[j], last[j])
        else this.made.triangles.push(middle, row[i], row[j])
      }
      last = row
    }
    return this
  }

  oval(
    centre: Vec2,
    width: number,
    height: number,
    lift: number,
    colour: AnyColour | ((dx: number, dy: number) => AnyColour),
    bone: string,
    { power = 2, turn = 0, corners = 20, rings = 2 }: OvalOptions = {},
  ): this {
    const [c, s] = [Math.cos(turn * DEGREE), Math.sin(turn * DEGREE)]
    const round = (v: number) => Math.sign(v) * Math.abs(v) ** (2 / power)
    const edge = (angle: number): Vec2 => {
      const x = round(Math.cos(angle)) * width
      const y = round(Math.sin(angle)) * height
      return [x * c - y * s, x * s + y * c]
    }
    return this.shape(centre, edge, lift, colour, bone, corners, rings)
  }

  /** A brush stroke through points; its width may change on the way. */
  stroke(
    points: readonly Vec2[],
    width: number | ((t: number) => number),
    lift: number,
    colour: AnyColour,
    bone: string,
    parts = 10,
  ): this {
    let last: number[] | undefined
    for (let i = 0; i <= parts; i++) {
      const t = i / parts
      const [x, y] = curve(points, t)
      const ahead = curve(points, t + 0.02)
      const behind = curve(points, t - 0.02)
      const [dx, dy] = [ahead[0] - behind[0], ahead[1] - behind[1]]
      const half = (typeof width === 'number' ? width : width(t)) / 2 / (Math.hypot(dx, dy) || 1)
      const row = [-1, 0, 1].map(side => this.point(x - dy * half * side, y + dx * half * side, lift, colour, bone))
      if (last) {
        for (const k of [0, 1]) {
          this.made.triangles.push(last[k], row[k], row[k + 1], last[k], row[k + 1], last[k + 1])
        }
      }
      last = row
    }
    return this
  }
}
