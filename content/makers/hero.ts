import { finish } from '../figures/figure'
import { writeGlb } from '../figures/glb'
import { hero } from '../figures/hero/hero'
import type { HeroLook } from '../figures/hero/look'
import { figurePath } from '../figures/paths'
import { BATTLE, ROUGH } from '../figures/sculpt/mesh'
import type { Maker } from '../pack/step'

/** Apart from the other figures: a changed monster does not touch heroes. */
export default (({ figure, look }, out) => {
  out.write(figurePath(figure), writeGlb(String(figure), finish(hero(look), out.test ? ROUGH : BATTLE)))
}) satisfies Maker<{ figure: number; look: HeroLook }>
