import type { Vec3 } from '../figures/sculpt/math'
import { DepthBuffer } from './depthBuffer'
import type { View } from './render'
import type { Triangles } from './triangles'
import { cross, dot, unit } from './vectors'

/** Direction of the sun. It is steeper than the light that shades, so that the fringe throws a clear shadow on the face. */
const SUN = unit(-0.24, 0.8, 0.55)
const RIGHT = cross([0, 1, 0], SUN)
const UP = cross(SUN, RIGHT)

/** Tells which places of a figure the sun reaches. */
export class SunShadow {
  private readonly buffer: DepthBuffer
  private readonly zoom: number
  private readonly middleX: number
  private readonly middleY: number

  constructor(t: Triangles, view: View) {
    const span = (Math.max(view.width, view.height) / view.zoom) * 1.7
    const size = Math.min(1100, Math.round(span * view.zoom * 1.6))
    this.zoom = size / span
    this.buffer = new DepthBuffer(size, size)
    const centre: Vec3 = [view.x, view.y, 0]
    this.middleX = size / 2 - dot(centre, RIGHT) * this.zoom
    this.middleY = size / 2 + dot(centre, UP) * this.zoom
    const seen = new Float32Array(t.position.length)
    for (let i = 0; i < seen.length; i += 3) {
      const p: Vec3 = [t.position[i], t.position[i + 1], t.position[i + 2]]
      seen[i] = this.middleX + dot(p, RIGHT) * this.zoom
      seen[i + 1] = this.middleY - dot(p, UP) * this.zoom
      seen[i + 2] = dot(p, SUN)
    }
    for (let i = 0; i < t.index.length; i += 3) {
      if (t.glow[t.index[i]] < 0.5) this.buffer.draw(seen, t.index[i], t.index[i + 1], t.index[i + 2], 1)
    }
  }

  /** Share of the sun that reaches a place, from its four nearest samples. */
  light(x: number, y: number, z: number): number {
    const { width, depth } = this.buffer
    const u = this.middleX + (x * RIGHT[0] + y * RIGHT[1] + z * RIGHT[2]) * this.zoom - 0.5
    const v = this.middleY - (x * UP[0] + y * UP[1] + z * UP[2]) * this.zoom - 0.5
    const d = x * SUN[0] + y * SUN[1] + z * SUN[2] + 0.018
    const i = Math.floor(u)
    const j = Math.floor(v)
    if (i < 1 || j < 1 || i > width - 3 || j > width - 3) return 1
    const at = j * width + i
    const fu = u - i
    const fv = v - j
    const top = (depth[at] < d ? 1 - fu : 0) + (depth[at + 1] < d ? fu : 0)
    const low = (depth[at + width] < d ? 1 - fu : 0) + (depth[at + width + 1] < d ? fu : 0)
    return top * (1 - fv) + low * fv
  }
}
