import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { figurePath } from '../figures/paths'
import type { Step } from '../pack/step'
import { allSittings } from '../portraits/portraits'

/** Pictures of the figures, taken from their files. */
export default {
  after: ['figures'],
  jobs: ({ root }) =>
    allSittings().flatMap(sitting => {
      const file = join(root, figurePath(sitting.figure))
      // Its own job has told why it is missing.
      if (!existsSync(file)) return []
      return { name: `portrait ${sitting.figure}`, maker: 'content/makers/portrait.ts', args: sitting, sources: [file] }
    }),
} satisfies Step
