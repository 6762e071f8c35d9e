// Painters return SVG texts. Gradients, filters and clips that they need are collected in the picture that is being painted.

export interface Picture {
  /** Design pixels. */
  w: number
  h: number
  svg(): string
  /** Nine-grid margins: top, right, bottom, left. */
  slice?: [number, number, number, number]
  /** The picture is stretched to this size after painting, without changing its margins. */
  to?: [w: number, h: number]
  /** Rounds the corners of the finished pixels, since a clip around wide content can make the rasteriser abort. */
  round?: number
  /** Fades the edges of the finished pixels. */
  melts?: boolean
  /** Pixels per design pixel, for pictures that do not need the pack's resolution. */
  scale?: number
}

/** Definitions of the picture that is being painted. */
let definitions: Map<string, string> | null = null

export const picture = (w: number, h: number, paint: () => string, more: Partial<Picture> = {}): Picture => ({
  w,
  h,
  ...more,
  svg() {
    // A painter may paint another picture while one is being painted.
    const outer = definitions
    const inner = new Map<string, string>()
    definitions = inner
    const body = paint()
    definitions = outer
    const defs = [...inner].map(([text, id]) => text.replace('"@"', `"${id}"`)).join('')
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}"><defs>${defs}</defs>${body}</svg>`
  },
})

/** A picture for the tallest screen, 720 x 1600. */
export const fullScreen = (paint: () => string): Picture => picture(720, 1600, paint, { scale: 1 })

/** Adds a shared definition. In `text`, "@" stands for its id. */
function define(text: string): string {
  if (!definitions) throw new Error('gradients, filters and clips are made while a picture is painted, not before')
  let id = definitions.get(text)
  if (!id) {
    id = `d${definitions.size}`
    definitions.set(text, id)
  }
  return `url(#${id})`
}

/** '#fff #f00@0.4 #000/0.5': colours with their place and opacity where these are not the plain ones. */
function stops(text: string): string {
  const all = text.trim().split(/\s+/)
  return all
    .map((stop, i) => {
      const [, colour, opacity, at = i / Math.max(1, all.length - 1)] = /^([^/@]+)(?:\/([\d.]+))?(?:@([\d.]+))?$/.exec(stop)!
      return `<stop offset="${at}" stop-color="${colour}"${opacity ? ` stop-opacity="${opacity}"` : ''}/>`
    })
    .join('')
}

const short = (value: number) => +value.toFixed(3)

/** A gradient along an angle, 90 = downwards. */
export function linear(colours: string, angle = 90): string {
  const x = Math.cos((angle * Math.PI) / 180) / 2
  const y = Math.sin((angle * Math.PI) / 180) / 2
  const line = `x1="${short(0.5 - x)}" y1="${short(0.5 - y)}" x2="${short(0.5 + x)}" y2="${short(0.5 + y)}"`
  return define(`<linearGradient id="@" ${line}>${stops(colours)}</linearGradient>`)
}
/** A gradient between two points of the picture, the same for all shapes that share it. */
export const linearAcross = (colours: string, x1: number, y1: number, x2: number, y2: number) =>
  define(
    `<linearGradient id="@" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${stops(colours)}</linearGradient>`,
  )
export const radial = (colours: string, x = 0.5, y = 0.5, r = 0.5) =>
  define(`<radialGradient id="@" cx="${x}" cy="${y}" r="${r}">${stops(colours)}</radialGradient>`)

export const filter = (steps: string, reach = 20) =>
  define(
    `<filter id="@" x="-${reach}%" y="-${reach}%" width="${100 + 2 * reach}%" height="${100 + 2 * reach}%" color-interpolation-filters="sRGB">${steps}</filter>`,
  )
export const blur = (deviation: number) => filter(`<feGaussianBlur stdDeviation="${deviation}"/>`, 50)
export const clip = (shape: string, ...body: string[]) =>
  `<g clip-path="${define(`<clipPath id="@">${shape}</clipPath>`)}">${body.join('')}</g>`

type Attributes = Record<string, string | number | undefined>
const written = (attributes: Attributes) =>
  Object.entries(attributes)
    .map(([name, value]) => (value === undefined ? '' : ` ${name}="${value}"`))
    .join('')

export const rect = (x: number, y: number, w: number, h: number, r: number, fill: string, more: Attributes = {}) =>
  `<rect x="${x}" y="${y}" width="${Math.max(0, w)}" height="${Math.max(0, h)}" rx="${Math.max(0, Math.min(r, w / 2, h / 2))}" fill="${fill}"${written(more)}/>`
export const path = (d: string, fill: string, more: Attributes = {}) => `<path d="${d}" fill="${fill}"${written(more)}/>`
export const circle = (x: number, y: number, r: number, fill: string, more: Attributes = {}) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"${written(more)}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more: Attributes = {}) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${written(more)}/>`
export const group = (transform: string, ...body: string[]) => `<g transform="${transform}">${body.join('')}</g>`
export const faded = (opacity: number, ...body: string[]) => `<g opacity="${opacity}">${body.join('')}</g>`

/** A line with round ends and corners. */
export const stroke = (colour: string, width: number): Attributes => ({
  stroke: colour,
  'stroke-width': width,
  'stroke-linejoin': 'round',
  'stroke-linecap': 'round',
})

/** As many as told, painted one after the other. */
export const repeat = (count: number, paint: (i: number) => string) => Array.from({ length: count }, (_, i) => paint(i)).join('')
