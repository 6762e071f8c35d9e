import { readFileSync } from 'node:fs'
import type { Step } from '../pack/step'
import { photosIn } from '../paint/photos'

/** What the loading view shows beside its own prefab and sheet. */
export default {
  after: ['portraits'],
  jobs: ({ root }) => [
    {
      name: 'loading',
      maker: 'content/makers/start.ts',
      sources: photosIn(readFileSync('content/loose/departure.ts', 'utf8'), root),
    },
  ],
} satisfies Step
