import type { Layer } from '../../sculpt/mesh'
import { Plates } from '../../sculpt/plates'
import { Sculpt } from '../../sculpt/sculpt'
import { ball, outside, ring, type Solid } from '../../sculpt/solids'
import type { HeroLook } from '../look'
import { CAPS } from './caps'
import { HELMETS } from './helmets'
import { ORNAMENTS } from './ornaments'

const HATS = { ...HELMETS, ...CAPS, ...ORNAMENTS }

export type Hat = keyof typeof HATS

/** How much hair a hat leaves: only a fringe, what lies close to the head, or all of it. */
export function hairUnder(hat?: Hat): 'fringe' | 'flat' | 'all' {
  if (!hat || hat in ORNAMENTS) return 'all'
  return hat === 'helm' ? 'fringe' : 'flat'
}

/** Returns what is cut out of the hair so that this hat fits over it. Null for hats that fit anyway, as most ornaments do. */
export function pressedBy(hat: Hat): Solid | null {
  if (hat === 'band') return ring([0, 1.5, -0.02], 0.54, 0.062, { turn: [-8, 0, 0], flat: 0.96, tall: 1.2 })
  if (isHelmet(hat)) return hat === 'hood' ? null : outside(ball([0, 1.42, -0.02], [0.485, 0.43, 0.465]), 1.5)
  return hat in CAPS ? outside(ball([0, 1.39, -0.04], [0.468, 0.435, 0.45]), hat === 'tall' ? 1.68 : 1.62) : null
}

const isHelmet = (hat: Hat) => hat in HELMETS

/** Degrees by which a fringe hangs lower, to show under a rim. */
export const fringeDrop = (hat?: Hat): number => (!hat ? 0 : hat === 'band' ? 13 : isHelmet(hat) ? 9 : 0)

export function makeHat(look: HeroLook): Layer[] {
  if (!look.hat) return []
  const layers: Layer[] = []
  const keep = <T extends Layer>(layer: T): T => {
    layers.push(layer)
    return layer
  }
  HATS[look.hat]({
    look,
    colour: look.hatColour ?? look.main,
    trim: look.hatTrim ?? look.light,
    sculpt: o => keep(new Sculpt({ melt: 0.03, triangles: 900, ...o })),
    plates: () => keep(new Plates({ gloss: 1 })),
  })
  return layers
}
