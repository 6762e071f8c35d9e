import type { InkMeasure } from '../2d/digits'
import type { PictureFile } from '../2d/picture'

const known = new WeakMap<PictureFile, ArrayLike<number>>()

/** Finds the left and right edge of each glyph in a picture of digits, so that a "1" takes less space than an "8". */
export const measureInk: InkMeasure = ({ file, x, y, w, h }, fields) => {
  const before = known.get(file)
  if (before?.length === fields * 2) return before
  // Not an `OffscreenCanvas`: Safari can paint on one only since 16.4.
  const canvas = Object.assign(document.createElement('canvas'), { width: w, height: h })
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  context.drawImage(file.bitmap as CanvasImageSource, -x, -y)
  const { data } = context.getImageData(0, 0, w, h)
  const hasInk = (column: number) => {
    for (let at = column * 4 + 3; at < data.length; at += w * 4) if (data[at] > 20) return true
    return false
  }
  const ink = new Float32Array(fields * 2)
  for (let field = 0; field < fields; field++) {
    let left = Math.ceil((field * w) / fields)
    let right = Math.floor(((field + 1) * w) / fields)
    while (left < right && !hasInk(left)) left++
    while (right > left && !hasInk(right - 1)) right--
    // An empty field keeps its width.
    ink[field * 2] = left < right ? left : (field * w) / fields
    ink[field * 2 + 1] = left < right ? right : ((field + 1) * w) / fields
  }
  known.set(file, ink)
  return ink
}
