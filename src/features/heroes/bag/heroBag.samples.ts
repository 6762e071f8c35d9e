import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub, dataHub } from '#hubs'

const UNOWNED = 137

function giveFragments(hand: Hand) {
  const { itemId, composeNum } = configHub.roleTemplateList.getInfo(UNOWNED)!
  return hand.command('give', { item: itemId, count: composeNum })
}

export default [
  { panel: 'heroBagPanel', prepare: giveFragments },
  { panel: 'heroBagPanel', name: 'empty', account: 'new', act: hand => hand.tap('optionPos/#0/careerIcon6') },
  {
    panel: 'fragmentComposePanel',
    prepare: giveFragments,
    async open(hand) {
      await hand.open('heroBagPanel')
      await hand.tap('listview/#0')
    },
  },
  { panel: 'heroFragmentExchangePanel', params: () => dataHub.heroInfoList.getHeroItemInfo(131)! },
] satisfies Sample[]
