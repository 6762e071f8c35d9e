import type { Step } from '../pack/step'

/** The word list of the text filter and the lists of shader variants. */
export default {
  jobs: () => [{ name: 'lists', maker: 'content/makers/lists.ts' }],
} satisfies Step
