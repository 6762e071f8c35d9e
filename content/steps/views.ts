import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** Prefabs and sheets of all views; they lie beside their panels. */
export default {
  jobs: () =>
    filesIn('src', '.view.ts').map(file => ({
      name: /([\w{}]+)\.view\.ts$/.exec(file)![1],
      maker: 'content/makers/view.ts',
      args: file,
      sources: [file],
    })),
} satisfies Step
