// The bare package name fails in Node's modules.
import { MaxRectsPacker, type Rectangle } from 'maxrects-packer/dist/maxrects-packer.mjs'
import sharp from 'sharp'
import type { SheetFile } from '#engine/formats'
import { sha } from '../pack/sources'
import type { Output } from '../pack/step'
import { type Pixels, raster } from './raster'
import type { Picture } from './svg'

const LARGEST = 2048
const BORDER = 1

type Placed = Rectangle & { data: { names: string[]; pixels: Pixels } }

/** What a sheet is made of: pictures to paint, or pixels painted elsewhere. */
export type SheetPictures = Record<string, Picture | (Pixels & { slice?: Picture['slice'] })>

/** Writes `<address>.atlas` with its textures. A picture in it is then addressed as `<address>/<name>.png`. */
export async function writeSheet(out: Output, address: string, pictures: SheetPictures): Promise<void> {
  const places = new Map<string, Placed>()
  for (const [name, one] of Object.entries(pictures)) {
    const pixels = 'svg' in one ? await raster(`${address}/${name}`, one, out) : one
    // Equal pictures share one place.
    const key = `${pixels.w} ${sha(pixels.data)}`
    const known = places.get(key)
    if (known) known.data.names.push(name)
    else places.set(key, { width: pixels.w, height: pixels.h, x: 0, y: 0, data: { names: [name], pixels } } as Placed)
  }
  const packer = new MaxRectsPacker(LARGEST, LARGEST, 2 * BORDER, {
    smart: true,
    pot: false,
    square: false,
    allowRotation: false,
    border: BORDER,
  })
  packer.addArray([...places.values()])
  const file: SheetFile = { scale: out.scale, sheets: packer.bins.length, frames: {} }
  for (const [sheet, bin] of packer.bins.entries()) {
    const page: Pixels = { w: bin.width, h: bin.height, data: new Uint8Array(bin.width * bin.height * 4) }
    for (const { x, y, data } of bin.rects as Placed[]) {
      copy(data.pixels, page, x, y)
      for (const name of data.names) {
        const { slice } = pictures[name]
        file.frames[name] = { sheet, x, y, w: data.pixels.w, h: data.pixels.h, ...(slice && { slice }) }
      }
    }
    out.write(`${address}${sheet || ''}.webp`, await webp(page))
  }
  out.write(`${address}.atlas`, file)
  out.give('file', ...Object.keys(pictures).map(name => `${address}/${name}.png`))
}

/** Puts pixels into a page and repeats their rim around them: without it, stretched pictures fade at the edges. */
function copy(from: Pixels, to: Pixels, left: number, top: number): void {
  const row = from.w * 4
  for (let y = -BORDER; y < from.h + BORDER; y++) {
    const line = Math.min(from.h - 1, Math.max(0, y)) * row
    const at = ((top + y) * to.w + left) * 4
    to.data.set(from.data.subarray(line, line + row), at)
    to.data.set(from.data.subarray(line, line + 4), at - 4)
    to.data.set(from.data.subarray(line + row - 4, line + row), at + row)
  }
}

const raw = (pixels: Pixels) => sharp(pixels.data, { raw: { width: pixels.w, height: pixels.h, channels: 4 } })

export const webp = (pixels: Pixels) => raw(pixels).webp({ quality: 90, alphaQuality: 95, effort: 3 }).toBuffer()

/**
 * A picture of its own file, with one pixel per design pixel. It is WebP whatever the address says: browsers go by the
 * content, and the others are three times as large.
 */
export async function writeLoose(out: Output, address: string, picture: Picture): Promise<void> {
  out.write(address, await webp(await raster(address, { scale: 1, ...picture }, out)))
}
