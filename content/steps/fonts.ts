import { furtherLetters, startLetters } from '../fonts/letters'
import type { Step } from '../pack/step'

/** The game's font in two parts: the log-in waits for the small one alone. */
export default {
  jobs: () => [
    { name: 'font', maker: 'content/makers/font.ts', args: { file: 'font.TTF', letters: startLetters() } },
    { name: 'moreFont', maker: 'content/makers/font.ts', args: { file: 'more.TTF', letters: furtherLetters() } },
  ],
} satisfies Step
