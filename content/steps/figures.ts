import { castings } from '../figures/cast'
import type { Step } from '../pack/step'

/** The models of heroes, monsters, mounts, wings, elves and things. */
export default {
  jobs: () =>
    castings().map(({ maker, figure, look }) => ({
      name: `figure ${figure}`,
      maker: `content/makers/${maker}.ts`,
      args: { figure, look },
    })),
} satisfies Step
