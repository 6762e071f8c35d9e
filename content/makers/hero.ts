import { writeFigure } from '../figures/files'
import { hero } from '../figures/hero/hero'
import type { HeroLook } from '../figures/hero/look'
import type { Maker } from '../pack/step'

/** Heroes have a maker of their own, so that they are not made again when a monster has changed. */
export default (({ figure, look }, out) => writeFigure(out, figure, () => hero(look))) satisfies Maker<{
  figure: number
  look: HeroLook
}>
