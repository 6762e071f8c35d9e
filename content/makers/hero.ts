import { writeFigure } from '../figures/files'
import { hero } from '../figures/hero/hero'
import type { HeroLook } from '../figures/hero/look'
import type { Maker } from '../pack/step'

/** Apart from the other figures: a changed monster does not touch heroes. */
export default (({ figure, look }, out) => writeFigure(out, figure, () => hero(look))) satisfies Maker<{
  figure: number
  look: HeroLook
}>
