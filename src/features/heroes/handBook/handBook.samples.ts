import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub } from '#hubs'
import { HERO_BOOK } from './bookRules'
import { HandBookScoreMessage } from './messages'

function finish(hand: Hand): Promise<void> {
  const marks = configHub.handBookTemplateList.getList(HERO_BOOK)!
  return hand.push(HandBookScoreMessage, { type: HERO_BOOK, score: marks.at(-1)!.point, index: marks.length - 1 })
}

export default [
  { panel: 'heroHandBookBasePanel', open: hand => hand.open('heroHandBookPanel') },
  {
    panel: 'heroHandBookPanel',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 30 }),
    act: hand => hand.tap('middle/cover/switchBtn'),
  },
  { panel: 'heroHandBookPanel', name: 'finished', act: finish, restMs: 3000 },
  { panel: 'heroHandBookScorePanel', params: () => HERO_BOOK },
  { panel: 'heroHandBookScorePanel', name: 'finished', prepare: finish, params: () => HERO_BOOK },
  { panel: 'heroHandBookAwardPanel', params: () => HERO_BOOK },
  { panel: 'handBookInfoPanel', params: () => [122] },
] satisfies Sample[]
