import type { AnyColour } from '../sculpt/colour'
import type { Hair } from './hair'
import type { Hat } from './hats/hats'
import type { Mark } from './marks'
import type { Offhand, Weapon } from './weapons/weapons'

export type Mood = 'brave' | 'soft' | 'sly' | 'calm' | 'old' | 'angry'
export type Outfit = 'tunic' | 'robe' | 'dress' | 'knight' | 'barbarian' | 'coat' | 'kimono' | 'valkyrie'

/** Everything that makes one hero; what is left out follows from the rest. */
export interface HeroLook {
  hair: Hair
  hairColour: AnyColour
  eyes: AnyColour
  mood: Mood
  outfit: Outfit
  /** Largest colour, the one beside it, hems and metalwork. */
  main: AnyColour
  light: AnyColour
  trim?: AnyColour
  skin?: AnyColour
  lashes?: boolean
  lashColour?: AnyColour
  brow?: number
  /** 1 = as most have them. */
  eyeSize?: number
  mark?: Mark
  markColour?: AnyColour
  ears?: 'elf'
  /** Length. */
  beard?: number
  beardColour?: AnyColour
  hat?: Hat
  hatColour?: AnyColour
  hatTrim?: AnyColour
  plume?: AnyColour
  collar?: 'scarf' | 'mantle' | 'fur'
  collarColour?: AnyColour
  pads?: AnyColour
  strap?: boolean
  quiver?: boolean
  cape?: AnyColour
  lining?: AnyColour
  /** Colour of the plates of a knight. */
  metal?: AnyColour
  boots?: AnyColour
  gloves?: AnyColour | 'none'
  weapon: Weapon
  offhand?: Offhand
  /** Stones on weapons and clothes. */
  gem?: AnyColour
  /** Ground of a shield, or cover of a book. */
  emblem?: AnyColour
  blade?: AnyColour
}
