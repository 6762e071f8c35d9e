/*
 * Offers a form that passes a copy number and a count of beaten pirates to the `sail` developer
 * command.
 */
import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Sailing',
  actions: [
    {
      name: 'Set the progress',
      fields: [
        { name: 'copy', value: '21' },
        { name: 'pirates beaten there', value: '9' },
      ],
      run: (copy, beaten) => devCommand('sail', { copy, beaten }),
    },
  ],
} satisfies SidePage
