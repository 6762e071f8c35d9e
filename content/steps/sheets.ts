import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** The common sheet and all sheets that several screens share. */
export default {
  jobs: () =>
    filesIn('content/sheets', '.sheet.ts').map(file => ({
      name: /(\w+)\.sheet\.ts$/.exec(file)![1],
      maker: 'content/makers/sheet.ts',
      args: file,
      sources: [file],
    })),
} satisfies Step
