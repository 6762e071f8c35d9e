/*
 * Developer side page with two actions, each of which sends one command with `devCommand`.
 */
import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Star patterns',
  actions: [
    {
      name: 'Set stars',
      fields: [
        { name: 'type', value: '1' },
        { name: 'star', value: '20' },
      ],
      // Field values arrive as strings, in the order of `fields`.
      run: (type: string, star: string) => devCommand('starPattern', { type, star }),
    },
    { name: 'Fill the lucky gauge', fields: [], run: () => devCommand('starPatternLuck', {}) },
  ],
} satisfies SidePage
