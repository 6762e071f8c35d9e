import { readFileSync } from 'node:fs'
import { commonCharacters } from '../fonts/characters'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** The game's font, with the rarer characters that texts, names and views use. */
export default {
  jobs: () => {
    const common = new Set(commonCharacters())
    const files = [...filesIn('content/texts', '.ts'), ...filesIn('content/tables', '.ts'), ...filesIn('src', '.ts')]
    const further = new Set<string>()
    for (const file of files)
      for (const [letter] of readFileSync(file, 'utf8').matchAll(/[\u2e80-\u9fff]/g)) if (!common.has(letter)) further.add(letter)
    return [{ name: 'font', maker: 'content/makers/font.ts', args: [...further].sort().join('') }]
  },
} satisfies Step
