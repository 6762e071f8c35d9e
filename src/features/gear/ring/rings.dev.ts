/*
 * Declares a developer side page whose one action takes three fields, prefilled with 5, 0 and 50,
 * and passes them on as strings.
 */
import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Rings',
  actions: [
    {
      name: 'Set refine counters',
      fields: [
        { name: 'quality', value: '5' },
        { name: 'done', value: '0' },
        { name: 'custom', value: '50' },
      ],
      run: (quality: string, done: string, custom: string) => devCommand('ringRefines', { quality, done, custom }),
    },
  ],
} satisfies SidePage
