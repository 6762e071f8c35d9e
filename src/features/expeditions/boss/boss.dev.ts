import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Bosses',
  actions: [
    {
      name: 'Set the standing',
      fields: [
        { name: 'best damage', value: '5000000' },
        { name: 'club boss', value: '3' },
        { name: 'its HP, 0 to 1', value: '0.01' },
      ],
      run: (damage, club, hp) => devCommand('boss', { damage, club, hp }),
    },
  ],
} satisfies SidePage
