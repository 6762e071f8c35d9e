import { finish } from '../figures/figure'
import { writeGlb } from '../figures/glb'
import { figurePath } from '../figures/paths'
import { BATTLE, ROUGH } from '../figures/sculpt/mesh'
import { type Look, sculpt } from '../figures/sculptors'
import type { Maker } from '../pack/step'

export default (({ figure, look }, out) => {
  out.write(figurePath(figure), writeGlb(String(figure), finish(sculpt(look), out.test ? ROUGH : BATTLE)))
}) satisfies Maker<{ figure: number; look: Look }>
