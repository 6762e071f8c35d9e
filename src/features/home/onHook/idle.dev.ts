import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Absence',
  actions: [
    {
      name: 'Offline report',
      fields: [{ name: 'hours', value: '5' }],
      run: hours => devCommand('away', { hours }),
    },
    {
      name: 'Helping friends',
      fields: [{ name: 'count', value: '3' }],
      run: count => devCommand('helpers', { count }),
    },
  ],
} satisfies SidePage
