import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { figurePath } from '../figures/paths'
import { bondPortraits } from '../loose/bonds'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'
import { allSittings, portraitsIn } from '../portraits/portraits'

/** Pictures of the figures, taken from their files: those of the shared sheets, and those that paintings ask for. */
export default {
  weight: 8,
  after: ['figures'],
  jobs: ({ root, replacements }) => {
    const painters = [...filesIn('src', '.view.ts'), ...filesIn('content/loose', '.ts'), ...filesIn('content/sheets', '.ts')]
    const named = painters.flatMap(file => portraitsIn(readFileSync(file, 'utf8')))
    return allSittings([...named, ...bondPortraits]).flatMap(sitting => {
      const address = figurePath(sitting.figure)
      const name = `portrait ${sitting.figure}${sitting.look ? ' close' : ''}`
      if (sitting.look && !(address in replacements)) return { name, maker: 'content/makers/closePortrait.ts', args: sitting }
      const file = join(root, address)
      // The job of the missing figure has already reported the problem.
      if (!existsSync(file)) return []
      return { name, maker: 'content/makers/portrait.ts', args: sitting, sources: [file] }
    })
  },
} satisfies Step
