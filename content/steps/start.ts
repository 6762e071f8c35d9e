import type { Step } from '../pack/step'

/** What the loading view shows beside its own prefab and sheet. */
export default {
  jobs: () => [{ name: 'loading', maker: 'content/makers/start.ts' }],
} satisfies Step
