import type { Picture, Slice } from './picture'

/**
 * Upright rectangles in a node's space, each with the part of a file that it shows; or, when `loose`, four free corners
 * each, in one colour.
 */
export class Quads {
  count = 0
  loose = false
  /** Eight numbers each: left, top, right, bottom, and the same of the file in its pixels; or the corners. */
  readonly data: number[] = []

  clear(): this {
    this.count = 0
    this.loose = false
    return this
  }

  addCorners(...corners: [x: number, y: number][]): void {
    this.loose = true
    let at = this.count++ * 8
    for (const [x, y] of corners) {
      this.data[at++] = x
      this.data[at++] = y
    }
  }

  add(left: number, top: number, right: number, bottom: number, u0: number, v0: number, u1: number, v1: number): void {
    const { data } = this
    const at = this.count++ * 8
    data[at] = left
    data[at + 1] = top
    data[at + 2] = right
    data[at + 3] = bottom
    data[at + 4] = u0
    data[at + 5] = v0
    data[at + 6] = u1
    data[at + 7] = v1
  }

  addPicture(picture: Picture, x: number, y: number, width: number, height: number): void {
    const { filled } = picture
    if (filled) {
      const scaleX = width / picture.width
      const scaleY = height / picture.height
      x += filled.x * scaleX
      y += filled.y * scaleY
      width = filled.width * scaleX
      height = filled.height * scaleY
    }
    const top = picture.file.upsideDown ? picture.y + picture.h : picture.y
    const bottom = picture.file.upsideDown ? picture.y : picture.y + picture.h
    this.add(x, y, x + width, y + height, picture.x, top, picture.x + picture.w, bottom)
  }

  /** Corners keep their size, edges stretch in one direction. */
  addSliced(picture: Picture, slice: Slice, width: number, height: number): void {
    const [top, right, bottom, left] = slice
    const density = picture.w / picture.width
    // A box smaller than its corners shrinks them.
    const fitX = Math.min(width / (left + right || 1), 1)
    const fitY = Math.min(height / (top + bottom || 1), 1)
    const xs = [0, left * fitX, width - right * fitX, width]
    const ys = [0, top * fitY, height - bottom * fitY, height]
    const us = [0, left * density, picture.w - right * density, picture.w]
    const vs = [0, top * density, picture.h - bottom * density, picture.h]
    for (let row = 0; row < 3; row++) {
      if (ys[row + 1] - ys[row] < 1e-6) continue
      for (let col = 0; col < 3; col++) {
        if (xs[col + 1] - xs[col] < 1e-6) continue
        this.add(
          xs[col],
          ys[row],
          xs[col + 1],
          ys[row + 1],
          picture.x + us[col],
          picture.y + vs[row],
          picture.x + us[col + 1],
          picture.y + vs[row + 1],
        )
      }
    }
  }

  /** Cuts everything off that lies outside. */
  crop(left: number, top: number, right: number, bottom: number): void {
    const { data } = this
    const before = this.count
    if (this.loose) return
    this.count = 0
    for (let i = 0; i < before; i++) {
      const at = i * 8
      const [x0, y0, x1, y1, u0, v0, u1, v1] = data.slice(at, at + 8)
      const nx0 = Math.max(x0, left)
      const ny0 = Math.max(y0, top)
      const nx1 = Math.min(x1, right)
      const ny1 = Math.min(y1, bottom)
      if (nx0 >= nx1 || ny0 >= ny1) continue
      const du = (u1 - u0) / (x1 - x0)
      const dv = (v1 - v0) / (y1 - y0)
      this.add(nx0, ny0, nx1, ny1, u0 + (nx0 - x0) * du, v0 + (ny0 - y0) * dv, u0 + (nx1 - x0) * du, v0 + (ny1 - y0) * dv)
    }
  }
}
