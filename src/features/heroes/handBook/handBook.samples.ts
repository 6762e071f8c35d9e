import type { Sample } from '#boot/dev/sample'
import { HERO_BOOK } from './bookRules'

export default [
  { panel: 'heroHandBookBasePanel', open: hand => hand.open('heroHandBookPanel') },
  {
    panel: 'heroHandBookPanel',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 30 }),
    act: hand => hand.tap('middle/cover/switchBtn'),
  },
  { panel: 'heroHandBookScorePanel', params: () => HERO_BOOK },
  { panel: 'heroHandBookAwardPanel', params: () => HERO_BOOK },
  { panel: 'handBookInfoPanel', params: () => [122] },
] satisfies Sample[]
