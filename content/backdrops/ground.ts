import type { AnyColour } from '../figures/sculpt/colour'
import { mix } from '../figures/sculpt/math'
import { css, oval } from '../paint/canvas'
import { shine } from './nature'
import { HEIGHT, type Plane } from './plane'

/** Where the ground begins, and the middle of the band on which the fighters stand. */
export const BACK = 668
const BAND = 843

export interface Soil {
  /** Colours of the ground at its far edge, and close to the viewer. */
  back: AnyColour
  front: AnyColour
  light: AnyColour
  dark: AnyColour
  /** The pale band under the fighters, with its light and dark strokes. */
  path: AnyColour
  pathLight: AnyColour
  pathDark: AnyColour
  /** The dark colour at the lower end of the screen, where panels lie. */
  shade: AnyColour
  seed: number
}

/** Open ground: strokes that grow towards the viewer, a pale band in the middle, a darker foreground. */
export function ground(plane: Plane, soil: Soil): void {
  plane.land(plane.ridge(BACK, 7, soil.seed, 6), soil.back, soil.front, 700)
  for (let i = 0; i < 1500; i++) {
    const y = mix(BACK + 14, HEIGHT, plane.chance() ** 0.9)
    const size = mix(5, 26, (y - BACK) / 700)
    plane.at(plane.chance(plane.width), (pen, chance) => {
      const colour = css(chance() < 0.5 ? soil.light : soil.dark, chance(0.05, 0.17))
      oval(pen, 0, y, size * chance(1, 2.4), size * chance(0.16, 0.34), colour)
    })
  }
  plane.along(90, (pen, chance) => {
    shine(pen, 0, BAND + chance(-88, 92), chance(60, 105), soil.path, 0.34, 0.42)
  })
  plane.scatter(420, (pen, chance) => {
    const colour = css(chance() < 0.5 ? soil.pathLight : soil.pathDark, chance(0.1, 0.28))
    oval(pen, 0, BAND + chance(-112, 112), chance(6, 26), chance(1.5, 4.5), colour)
  })
  sink(plane, soil.shade)
}

export const sink = (plane: Plane, shade: AnyColour): void =>
  plane.cover(1000, HEIGHT, [
    [0, css(shade, 0)],
    [1, css(shade, 0.75)],
  ])
