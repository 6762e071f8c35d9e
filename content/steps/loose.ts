import { outPic } from '../loose/outPic'
import type { Step } from '../pack/step'

/** Big pictures that are loaded one by one. */
export default {
  jobs: () => Object.keys(outPic).map(name => ({ name, maker: 'content/makers/loose.ts', args: name })),
} satisfies Step
