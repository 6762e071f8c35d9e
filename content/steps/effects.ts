import type { Step } from '../pack/step'

/** What the 3D effects of skills and buffs are drawn from. */
export default { jobs: () => [{ name: 'effects', maker: 'content/makers/effects.ts' }] } satisfies Step
