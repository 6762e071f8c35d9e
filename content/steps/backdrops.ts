import { BACKDROPS } from '../backdrops/backdrops'
import type { Step } from '../pack/step'

/** What scrolls behind the fighters. */
export default {
  jobs: () => Object.keys(BACKDROPS).map(name => ({ name: `backdrop ${name}`, maker: 'content/makers/backdrop.ts', args: name })),
} satisfies Step
