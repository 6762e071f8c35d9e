import type { AnyColour } from '../sculpt/colour'

/** Colours of a monster; each kind says what it does with them. */
export interface Colours {
  main: AnyColour
  light: AnyColour
  accent?: AnyColour
  eyes?: AnyColour
}
