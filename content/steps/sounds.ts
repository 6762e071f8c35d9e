import type { Step } from '../pack/step'
import { SOUNDS } from '../sounds/sounds'

/** Sounds and music by their numbers. */
export default {
  weight: 1,
  jobs: () => Object.keys(SOUNDS).map(id => ({ name: `sound ${id}`, maker: 'content/makers/sound.ts', args: Number(id) })),
} satisfies Step
