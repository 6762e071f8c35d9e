import { basename } from 'node:path'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** What scrolls behind the fighters: each scene gives its name to the pictures of its planes, 0 the nearest. */
export default {
  weight: 25,
  jobs: () =>
    filesIn('content/backdrops/scenes', '.ts').map(file => ({
      name: `backdrop ${basename(file, '.ts')}`,
      maker: 'content/makers/backdrop.ts',
      args: file,
      sources: [file],
    })),
} satisfies Step
