import { loose } from '../loose/loose'
import type { Step } from '../pack/step'

/** Big pictures that are loaded one by one. */
export default {
  jobs: () => Object.keys(loose).map(name => ({ name, maker: 'content/makers/loose.ts', args: name })),
} satisfies Step
