import type { Step } from '../pack/step'

/** Who made what the pack is built from. */
export default { jobs: () => [{ name: 'notice', maker: 'content/makers/notice.ts', sources: ['NOTICE'] }] } satisfies Step
