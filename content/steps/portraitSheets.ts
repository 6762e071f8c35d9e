import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Step } from '../pack/step'
import { PORTRAIT_SHEETS, portraitFile } from '../portraits/portraits'

/** The sheets that show heroes, monsters, elves and looks. */
export default {
  weight: 30,
  after: ['portraits'],
  jobs: ({ root }) =>
    Object.entries(PORTRAIT_SHEETS).map(([sheet, entries]) => ({
      name: sheet.split('/')[1],
      maker: 'content/makers/portraitSheet.ts',
      args: sheet,
      sources: entries.map(([, figure, shot]) => join(root, portraitFile(figure, shot))).filter(existsSync),
    })),
} satisfies Step
