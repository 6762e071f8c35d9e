import { Resvg } from '@resvg/resvg-js'
import type { Picture } from './svg'

/** Pixels per design pixel, as in the finest pack. */
const SHARPNESS = 1.5

/**
 * Another picture inside a painting, with its upper left corner at x, y. It is inserted as pixels, since the rasteriser aborts
 * if a shape with a filter or an opacity is outside the painting.
 */
export function inlay(of: Picture, x: number, y: number, scale = 1): string {
  const image = new Resvg(of.svg(), {
    fitTo: { mode: 'zoom', value: scale * SHARPNESS },
    font: { loadSystemFonts: false },
  }).render()
  const [w, h] = [image.width / SHARPNESS, image.height / SHARPNESS]
  return `<image x="${x}" y="${y}" width="${w}" height="${h}" href="data:image/png;base64,${image.asPng().toString('base64')}"/>`
}
