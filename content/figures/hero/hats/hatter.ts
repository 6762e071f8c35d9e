import type { AnyColour } from '../../sculpt/colour'
import type { Plates } from '../../sculpt/plates'
import type { Sculpt, SculptOptions } from '../../sculpt/sculpt'
import type { HeroLook } from '../look'

/** What a hat is made from. Sculpts and plates belong to the hero as soon as they are begun. */
export interface Hatter {
  look: HeroLook
  colour: AnyColour
  trim: AnyColour
  sculpt(o?: SculptOptions): Sculpt
  plates(): Plates
}
