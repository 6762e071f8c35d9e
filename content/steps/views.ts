import { readFileSync } from 'node:fs'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'
import { photosIn } from '../paint/photos'

/** Prefabs and sheets of all views; they lie beside their panels. */
export default {
  weight: 4,
  after: ['portraits'],
  jobs: ({ root }) =>
    filesIn('src', '.view.ts').map(file => ({
      name: /([\w{}]+)\.view\.ts$/.exec(file)![1],
      maker: 'content/makers/view.ts',
      args: file,
      sources: [file, ...photosIn(readFileSync(file, 'utf8'), root)],
    })),
} satisfies Step
