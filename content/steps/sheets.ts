import { readFileSync } from 'node:fs'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'
import { photosIn } from '../paint/photos'

/** The common sheet and all sheets that several screens share. */
export default {
  weight: 30,
  after: ['portraits'],
  jobs: ({ root }) =>
    filesIn('content/sheets', '.sheet.ts').map(file => ({
      name: /(\w+)\.sheet\.ts$/.exec(file)![1],
      maker: 'content/makers/sheet.ts',
      args: file,
      sources: [file, ...photosIn(readFileSync(file, 'utf8'), root)],
    })),
} satisfies Step
