import type { Matrix } from './matrix'

const DEGREE = Math.PI / 180

/** How a node is turned and stretched about its anchor. Most nodes are neither, and share `STRAIGHT`, which never changes. */
export class Turn {
  // Set in the constructor for the same reason as those of `Node2D`.
  anchorX: number
  anchorY: number
  scaleX: number
  scaleY: number
  rotation: number
  skewX: number
  skewY: number

  constructor() {
    this.anchorX = this.anchorY = this.rotation = this.skewX = this.skewY = 0
    this.scaleX = this.scaleY = 1
  }

  /** Reads the size only if the anchor needs it: a label would have to lay out its text. */
  toMatrix(x: number, y: number, size: { readonly width: number; readonly height: number }, out: Matrix): Matrix {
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
    out.tx = x - out.a * px - out.c * py
    out.ty = y - out.b * px - out.d * py
    return out
  }
}

export const STRAIGHT: Readonly<Turn> = new Turn()
