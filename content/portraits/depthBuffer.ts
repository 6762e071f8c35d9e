/** The nearest triangle at every sample. */
export class DepthBuffer {
  readonly depth: Float32Array
  /** The `owner` that `draw` was given for each sample, 0 where nothing was drawn. */
  readonly owner: Int32Array

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.depth = new Float32Array(width * height).fill(-1e9)
    this.owner = new Int32Array(width * height)
  }

  /** Draws a triangle of places in samples, if it faces the viewer. Larger z is nearer. */
  draw(p: Float32Array, a: number, b: number, c: number, owner: number): void {
    const { width, height, depth } = this
    const ax = p[a * 3]
    const ay = p[a * 3 + 1]
    const bx = p[b * 3]
    const by = p[b * 3 + 1]
    const cx = p[c * 3]
    const cy = p[c * 3 + 1]
    const area = (bx - ax) * (cy - ay) - (by - ay) * (cx - ax)
    if (area >= 0) return
    const az = p[a * 3 + 2]
    const bz = p[b * 3 + 2]
    const cz = p[c * 3 + 2]
    const left = Math.max(0, Math.ceil(Math.min(ax, bx, cx) - 0.5))
    const right = Math.min(width - 1, Math.floor(Math.max(ax, bx, cx) - 0.5))
    const top = Math.max(0, Math.ceil(Math.min(ay, by, cy) - 0.5))
    const bottom = Math.min(height - 1, Math.floor(Math.max(ay, by, cy) - 0.5))
    const du = (by - cy) / area
    const dv = (cy - ay) / area
    const px = left + 0.5
    for (let y = top; y <= bottom; y++) {
      const py = y + 0.5
      let u = ((bx - px) * (cy - py) - (by - py) * (cx - px)) / area
      let v = ((cx - px) * (ay - py) - (cy - py) * (ax - px)) / area
      for (let x = left, at = y * width + left; x <= right; x++, at++, u += du, v += dv) {
        const w = 1 - u - v
        if (u < 0 || v < 0 || w < 0) continue
        const z = u * az + v * bz + w * cz
        if (z > depth[at]) {
          depth[at] = z
          this.owner[at] = owner
        }
      }
    }
  }
}
