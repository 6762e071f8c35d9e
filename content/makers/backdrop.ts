import { BACKDROPS } from '../backdrops/backdrops'
import type { Maker } from '../pack/step'
import { pixelsOf } from '../paint/canvas'
import { webp } from '../paint/sheet'

export default (async (name, out) => {
  // WebP in spite of the address: a third of the size, and browsers go by the content.
  for (const [i, { sheet }] of BACKDROPS[name]().entries())
    out.write(`resources/res/gate/${name}${i}.png`, await webp(pixelsOf(sheet)))
}) satisfies Maker<string>
