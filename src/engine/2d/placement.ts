import type { Matrix } from './matrix'

const DEGREE = Math.PI / 180

/**
 * Where a node lies in its parent. The numbers have an object of their own because nodes are of many classes: code that
 * meets them all allocates for every fraction that it reads from one.
 */
export class Placement {
  x = 0
  y = 0
  anchorX = 0
  anchorY = 0
  scaleX = 1
  scaleY = 1
  rotation = 0
  skewX = 0
  skewY = 0

  /** The size is read only for an anchor that needs it: a label lays its text out to tell it. */
  toMatrix(size: { readonly width: number; readonly height: number }, out: Matrix): Matrix {
    let cx = 1
    let sx = 0
    let cy = 0
    let sy = 1
    if (this.rotation !== 0 || this.skewX !== 0 || this.skewY !== 0) {
      const across = (this.rotation + this.skewY) * DEGREE
      const down = (this.rotation - this.skewX) * DEGREE
      cx = Math.cos(across)
      sx = Math.sin(across)
      cy = -Math.sin(down)
      sy = Math.cos(down)
    }
    out.a = cx * this.scaleX
    out.b = sx * this.scaleX
    out.c = cy * this.scaleY
    out.d = sy * this.scaleY
    const px = this.anchorX === 0 ? 0 : size.width * this.anchorX
    const py = this.anchorY === 0 ? 0 : size.height * this.anchorY
    out.tx = this.x - out.a * px - out.c * py
    out.ty = this.y - out.b * px - out.d * py
    return out
  }
}
