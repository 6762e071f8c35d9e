import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Valor ladder',
  actions: [
    {
      name: 'Set the standing',
      fields: [
        { name: 'duan', value: '3' },
        { name: 'rank', value: '8' },
      ],
      run: (duan, rank) => devCommand('valor', { duan, rank }),
    },
  ],
} satisfies SidePage
