import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { SCREEN_ACTORS } from '../effects/screen/figures.table'
import { allFigures } from '../figures/cast'
import { figurePath } from '../figures/paths'
import type { Step } from '../pack/step'
import { weaponOf } from '../portraits/portraits'

/** 2D animations: effects of the screens, and figures with named motions. */
export default {
  weight: 1,
  after: ['figures'],
  jobs: ({ root }) => [
    { name: 'screen effects', maker: 'content/makers/screenEffects.ts' },
    ...Object.entries(SCREEN_ACTORS).flatMap(([id, { actor }]) => {
      const file = actor && join(root, figurePath(actor.figure))
      if (file && !existsSync(file)) return []
      const look = allFigures().find(({ figure }) => figure === actor?.figure)?.look
      const args = { id: Number(id), weapon: look && weaponOf(look) }
      return { name: `screen figure ${id}`, maker: 'content/makers/screenFigure.ts', args, sources: file ? [file] : [] }
    }),
  ],
} satisfies Step
