import { ease, mix } from './math'

/** Red, green, blue from 0 to 1, as they are shown. */
export type Colour = readonly [number, number, number]
/** 0xrrggbb, or a worked-out colour. */
export type AnyColour = number | Colour
/** One colour, or one for each place of a surface: position, then normal. */
export type Paint = AnyColour | ((x: number, y: number, z: number, nx: number, ny: number, nz: number) => AnyColour)

export const rgb = (c: AnyColour): Colour =>
  typeof c === 'number' ? [((c >> 16) & 255) / 255, ((c >> 8) & 255) / 255, (c & 255) / 255] : c

export function blend(a: AnyColour, b: AnyColour, t: number): Colour {
  const [p, q] = [rgb(a), rgb(b)]
  return [mix(p[0], q[0], t), mix(p[1], q[1], t), mix(p[2], q[2], t)]
}

/** Cool and dark below, warm and light above: the gradient that all surfaces share. `depth` 1 leaves the lower end as it is. */
export function rising(c: AnyColour, low: number, high: number, depth = 0.74): (x: number, y: number) => Colour {
  const bottom = blend(c, 0x3a1850, 1 - depth)
  const top = blend(c, 0xfff2d0, 0.14)
  return (_x, y) => blend(bottom, top, ease(low, high, y))
}

export const MATERIAL = {
  wood: 0x9a6238,
  leather: 0x8a5230,
  darkLeather: 0x5c3a2e,
  gold: 0xffc64a,
  steel: 0xa4b4d0,
  darkSteel: 0x7d8aa6,
  white: 0xfff6e8,
  bone: 0xf2e6cc,
} as const
