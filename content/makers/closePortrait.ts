import { finish } from '../figures/figure'
import { writeGlb } from '../figures/glb'
import { CLOSE, ROUGH } from '../figures/sculpt/mesh'
import { sculpt } from '../figures/sculptors'
import type { Maker } from '../pack/step'
import type { Sitting } from '../portraits/portraits'
import { take } from '../portraits/take'

/** Takes the large portraits, which depend on all sculptors. The small ones have another maker, so that they don't. */
export default (async (sitting, out) => {
  const figure = finish(sculpt(sitting.look!), out.test ? ROUGH : CLOSE)
  return take(sitting, await writeGlb(String(sitting.figure), figure), out)
}) satisfies Maker<Sitting>
