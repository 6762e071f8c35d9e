import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

const outcome = { name: 'outcome', choices: () => ['won', 'lost'], value: 'won' }

export default {
  title: 'Fights',
  actions: [
    {
      name: 'Play a replay',
      fields: [{ name: 'type: 1 to 15, or 99', value: '1' }, outcome],
      run: (type, end) => devCommand('replay', { type, win: end === 'won' }),
    },
    { name: 'Next fight', fields: [outcome], run: end => devCommand('nextFight', { win: end === 'won' }) },
  ],
} satisfies SidePage
