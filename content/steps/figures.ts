import { allFigures } from '../figures/cast'
import type { Step } from '../pack/step'

/** The models of heroes, monsters, mounts, wings, elves and things. */
export default {
  weight: 15,
  jobs: () =>
    allFigures().map(({ figure, look }) => ({
      name: `figure ${figure}`,
      maker: `content/makers/${look.kind === 'hero' ? 'hero' : 'figure'}.ts`,
      args: { figure, look },
    })),
} satisfies Step
