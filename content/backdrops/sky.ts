import type { AnyColour } from '../figures/sculpt/colour'
import { css } from '../paint/canvas'
import { cloud, shine } from './nature'
import { HEIGHT, type Plane } from './plane'

interface Sky {
  /** From above to the horizon, each with its height as a share of the plane. */
  colours: readonly (readonly [at: number, colour: AnyColour])[]
  /** Where the light comes from. */
  glow: readonly [x: number, y: number, radius: number, colour: AnyColour, strength: number]
  clouds: readonly (readonly [x: number, y: number, size: number])[]
  /** Shaded and lit. */
  cloud: readonly [AnyColour, AnyColour]
}

export function paintSky(plane: Plane, { colours, glow, clouds, cloud: [dark, light] }: Sky): void {
  const lowest = colours[colours.length - 1][1]
  plane.fill(
    0,
    HEIGHT,
    [...colours, [1, lowest] as const].map(([at, colour]) => [at, css(colour)] as const),
  )
  const [x, y, radius, colour, strength] = glow
  plane.at(x, pen => shine(pen, 0, y, radius, colour, strength))
  for (const [x, y, size] of clouds) plane.at(x, (pen, chance) => cloud(pen, chance, y, size, dark, light))
}
