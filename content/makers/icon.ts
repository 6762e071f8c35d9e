import sharp from 'sharp'
import { icon } from '../loose/icon'
import type { Maker } from '../pack/step'
import { raster } from '../paint/raster'

/** Widths for tabs and bookmarks, which every desktop browser loads at the start, and for home screens. */
const WIDTHS = [64, 192]

export default (async (_, out) => {
  const { w, h, data } = await raster('icon', { ...icon, scale: 1 }, out)
  for (const width of WIDTHS) {
    const small = sharp(data, { raw: { width: w, height: h, channels: 4 } }).resize(width)
    out.write(`resources/icon${width}.png`, await small.removeAlpha().png({ palette: true, compressionLevel: 9 }).toBuffer())
  }
}) satisfies Maker
