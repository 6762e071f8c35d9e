import type { Layer } from '../../sculpt/mesh'
import { Plates } from '../../sculpt/plates'
import { Sculpt } from '../../sculpt/sculpt'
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
