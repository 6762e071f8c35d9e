import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** The two string packs, and which texts the code asks for. */
export default {
  jobs: () => {
    const tables = filesIn('content/texts', '.table.ts')
    const names = filesIn('src', 'Text.table.ts')
    return [
      {
        name: 'packs',
        maker: 'content/makers/textPacks.ts',
        args: tables,
        sources: [...tables, ...filesIn('content/tables', '.ts')],
      },
      { name: 'used', maker: 'content/makers/usedTexts.ts', args: names, sources: names },
    ]
  },
} satisfies Step
