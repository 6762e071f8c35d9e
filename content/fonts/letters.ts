import { readFileSync } from 'node:fs'
import { filesIn } from '../pack/files'
import { commonCharacters, PLAIN } from './characters'

/** What a player may read before the game has loaded: the start, the log-in and what goes wrong there. */
const startSources = () => [
  ...filesIn('src/boot', '.ts').filter(file => !/\/dev\/|\.(test|samples)\.ts$/.test(file)),
  ...filesIn('src/ui/tips', '.ts'),
  'content/texts/login.table.ts',
  'content/texts/core.table.ts',
  'server/web/api.ts',
  'server/web/texts.ts',
  'server/realm.ts',
]
const SIGNS = '“”‘’…—·～、。〈〉《》「」『』【】！（），：；？％￥×●★'

/** The letters of the font's first part. */
export const startLetters = (): string => PLAIN + SIGNS + chineseIn(startSources())

/** All others: the common ones, and the rarer ones that texts, names and views use. */
export function furtherLetters(): string {
  const first = new Set(startLetters())
  const files = [...filesIn('content/texts', '.ts'), ...filesIn('content/tables', '.ts'), ...filesIn('src', '.ts')]
  return [...new Set(commonCharacters() + chineseIn(files))].filter(letter => !first.has(letter)).join('')
}

function chineseIn(files: readonly string[]): string {
  const letters = new Set<string>()
  for (const file of files) for (const [letter] of readFileSync(file, 'utf8').matchAll(/[\u2e80-\u9fff]/g)) letters.add(letter)
  return [...letters].sort().join('')
}
