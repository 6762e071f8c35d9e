import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Farm war',
  actions: [
    {
      name: 'Hold a place (farm 0 for none)',
      fields: [
        { name: 'farm', value: '402' },
        { name: 'hours', value: '1' },
        { name: 'energy', value: '20' },
      ],
      run: (farm, hours, energy) => devCommand('farm', { farm, hours, energy }),
    },
  ],
} satisfies SidePage
