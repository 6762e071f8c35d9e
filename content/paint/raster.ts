/*
 * Turns a `Picture` into pixels and keeps the result on disk under a hash of its SVG and settings.
 * `raster` leads: it builds the SVG and returns the stored pixels if `painted` finds them;
 * otherwise it renders, divides the colours by alpha, and stretches, rounds or melts the picture
 * where asked. The cache holds the outcome of these steps, so a hit skips them all.
 */
import { readFileSync } from 'node:fs'
import { deflateRawSync, inflateRawSync } from 'node:zlib'
import { Resvg } from '@resvg/resvg-js'
import { PAINTING_FONT, paintingFont } from '../fonts/fonts'
import { replaceFile } from '../pack/files'
import { sha } from '../pack/sha'
import type { Output } from '../pack/step'
import { usePhotosOf } from './photos'
import type { Picture } from './svg'

const CACHE = '.cache/pictures'

/** A finished picture: four bytes a pixel, colours not multiplied by alpha. */
export interface Pixels {
  w: number
  h: number
  data: Uint8Array
}

/** Paints a picture, or takes it from the cache when its SVG has been painted before. */
export async function raster(name: string, picture: Picture, out: Output): Promise<Pixels> {
  const scale = picture.scale ?? out.scale
  // Has to come before `svg()`, because `photo` reads portraits from the folder set here. No await
  // lies between the two, so another call under way cannot change the folder in the meantime.
  usePhotosOf(out.root)
  const svg = picture.svg()
  const lettered = svg.includes('<text')
  const key = sha(
    `${scale} ${picture.round ?? 0} ${picture.to ?? ''} ${lettered ? PAINTING_FONT : ''} ${svg}${picture.melts ? ' melts' : ''}`,
  )
  const file = `${CACHE}/${key.slice(0, 2)}/${key.slice(2)}`
  const known = painted(file)
  if (known) return known
  out.working(`the picture "${name}"`)
  const font = lettered ? { fontFiles: [await paintingFont()], defaultFontFamily: 'Noto Sans SC' } : {}
  const image = new Resvg(svg, { fitTo: { mode: 'zoom', value: scale }, font: { loadSystemFonts: false, ...font } }).render()
  let pixels: Pixels = { w: image.width, h: image.height, data: new Uint8Array(image.pixels) }
  // Has to come before the steps that lower alpha: dividing by a lowered alpha would make the
  // colours at the edges too bright.
  divideByAlpha(pixels.data)
  if (picture.to) pixels = stretch(pixels, picture.slice!, picture.to, scale)
  if (picture.round) roundCorners(pixels, picture.round * scale)
  if (picture.melts) meltEdges(pixels)
  const head = Buffer.alloc(4)
  head.writeUInt16LE(pixels.w, 0)
  head.writeUInt16LE(pixels.h, 2)
  replaceFile(file, Buffer.concat([head, deflateRawSync(pixels.data, { level: 1 })]))
  return pixels
}

/** Reads a picture from the cache, if it is there and no loss of power has spoiled it. */
function painted(file: string): Pixels | undefined {
  try {
    const bytes = readFileSync(file)
    return { w: bytes.readUInt16LE(0), h: bytes.readUInt16LE(2), data: inflateRawSync(bytes.subarray(4)) }
  } catch {
    return undefined
  }
}

/** Stretches a picture by repeating the pixels in the middle between the margins. */
function stretch({ w, h, data }: Pixels, slice: NonNullable<Picture['slice']>, to: [number, number], scale: number): Pixels {
  const [top, right, bottom, left] = slice.map(margin => Math.round(margin * scale))
  const [width, height] = to.map(size => Math.round(size * scale))
  // Maps a place in the stretched picture to one in the source. With margins of 4, a source of 16
  // and a size of 100, 2 stays 2, 50 becomes 4 + floor(46 * 8 / 92) = 8, and 97 becomes 13. If the
  // margins fill the whole size, the last line is not reached and cannot divide by zero.
  const source = (at: number, size: number, full: number, start: number, end: number) => {
    if (at < start) return at
    if (at >= size - end) return full - (size - at)
    return start + Math.floor(((at - start) * (full - start - end)) / (size - start - end))
  }
  // Moves a pixel as one 32-bit number. Such a view needs an offset divisible by 4, which the
  // fresh copy made in `raster` has.
  const from = new Uint32Array(data.buffer, data.byteOffset, w * h)
  const pixels = new Uint32Array(width * height)
  for (let y = 0; y < height; y++) {
    const line = source(y, height, h, top, bottom) * w
    for (let x = 0; x < width; x++) pixels[y * width + x] = from[line + source(x, width, w, left, right)]
  }
  return { w: width, h: height, data: new Uint8Array(pixels.buffer) }
}

function divideByAlpha(data: Uint8Array): void {
  for (let i = 3; i < data.length; i += 4) {
    const alpha = data[i]
    if (alpha === 0 || alpha === 255) continue
    // A value of 64 at alpha 128 becomes 128. The cap is needed because a byte array wraps round
    // above 255.
    for (let j = i - 3; j < i; j++) data[j] = Math.min(255, Math.round((data[j] * 255) / alpha))
  }
}

function roundCorners({ w, h, data }: Pixels, radius: number): void {
  for (let y = 0; y < radius; y++)
    for (let x = 0; x < radius; x++) {
      // Tells how far the pixel lies within the arc. With a radius of 14, pixel 4, 4 gives 1.07
      // and stays as it is, 3, 4 gives 0.34 and keeps about a third of its alpha, and 0, 0 is
      // negative and turns clear.
      const inside = radius - Math.hypot(radius - x - 0.5, radius - y - 0.5) + 0.5
      if (inside >= 1) continue
      for (const [px, py] of [
        [x, y],
        [w - 1 - x, y],
        [x, h - 1 - y],
        [w - 1 - x, h - 1 - y],
      ])
        data[(py * w + px) * 4 + 3] *= Math.max(0, inside)
    }
}

/** Fades the edges, so that an oval with an uneven edge remains. */
function meltEdges({ w, h, data }: Pixels): void {
  const [solid, gone, square] = [0.84, 0.99, 2.8]
  for (let y = 0; y < h; y++)
    for (let x = 0; x < w; x++) {
      const [u, v] = [(2 * x + 1) / w - 1, (2 * y + 1) / h - 1]
      const angle = Math.atan2(v, u)
      // Whole multiples of the angle let the wave meet itself where `atan2` jumps from pi to -pi.
      const wave = 0.022 * Math.sin(9 * angle + 1) + 0.014 * Math.sin(16 * angle)
      const reach = (Math.abs(u) ** square + Math.abs(v) ** square) ** (1 / square) + wave
      // Is 1 up to a reach of 0.84 and 0 from 0.99 on; a reach of 0.915 gives 0.5, which halves
      // alpha. The curve in the next line flattens both ends, so that no line shows where the
      // fading begins.
      const share = Math.min(Math.max((gone - reach) / (gone - solid), 0), 1)
      if (share < 1) data[(y * w + x) * 4 + 3] *= share * share * (3 - 2 * share)
    }
}
