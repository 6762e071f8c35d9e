import { object } from './objects'
import { radiance } from './shops'
import { blur, clip, ellipse, linear, type Picture, path, picture, radial, stroke } from './svg'
import { GOLD, INK, type Material, type Shades } from './theme'

// The windows in which pop-up offers show their figures.

const RIM = 12

/** Outlines between a left, top, right and bottom edge. */
const OUTLINES = {
  arch: (l, t, r, b) => `M${l} ${b} V${t + 220} C${l} ${t - 73} ${r} ${t - 73} ${r} ${t + 220} V${b}Z`,
  dome: (l, t, r, b) =>
    `M${l} ${b} V${t + 190} C${l} ${t + 50} ${(l + r) / 2 - 80} ${t + 70} ${(l + r) / 2} ${t} ` +
    `C${(l + r) / 2 + 80} ${t + 70} ${r} ${t + 50} ${r} ${t + 190} V${b}Z`,
  plaque: (l, t, r, b) => `M${l} ${b} V${t + 56} a56 56 0 0 0 56 -56 H${r - 56} a56 56 0 0 0 56 56 V${b}Z`,
  slant: (l, t, r, b) => `M${l} ${b} V${t + 90} L${r} ${t} V${b}Z`,
  crest: (l, t, r, b) =>
    `M${l} ${b} V${t + 20} Q${l + 150} ${t + 70} ${(l + r) / 2} ${t} Q${r - 150} ${t + 70} ${r} ${t + 20} V${b}Z`,
} satisfies Record<string, (left: number, top: number, right: number, bottom: number) => string>

/** A window in a gold rim whose light is at `lightX`. What `inside` paints is cut at the rim. */
export const showWindow = (
  w: number,
  h: number,
  outline: keyof typeof OUTLINES,
  hue: Shades,
  lightX: number,
  inside: () => string,
): Picture =>
  picture(w, h, () => {
    const d = OUTLINES[outline](RIM, RIM, w - RIM, h - RIM)
    return (
      clip(path(d, '#fff'), radiance(w, h, lightX, h * 0.48, hue), inside()) +
      path(d, 'none', stroke(INK, 17)) +
      path(d, 'none', stroke(linear(GOLD.join(' ')), 10))
    )
  })

/** A round stand whose top has its middle at x, y. */
export const podium = (x: number, y: number, r: number, [light, mid, dark]: Shades): string =>
  ellipse(x, y + r * 0.26, r * 1.12, r * 0.26, '#1a0606', { opacity: 0.4, filter: blur(6) }) +
  ellipse(x, y + r * 0.14, r, r * 0.24, linear(`${mid} ${dark}`), stroke(INK, 4)) +
  ellipse(x, y, r, r * 0.24, linear(GOLD.join(' ')), stroke(INK, 4)) +
  ellipse(x, y - 1, r * 0.88, r * 0.19, radial(`#fff ${light}@0.6 ${mid}`))

export const present = (x: number, y: number, size: number, of: Material, rotate = 0): string =>
  object('present', of, x, y, size, { rotate })
