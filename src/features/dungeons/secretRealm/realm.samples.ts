import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub, managerHub } from '#hubs'
import { realmAwards, realmRow } from './realmRules'

const at = (state: object) => (hand: Hand) => hand.command('realm', state)

async function claimOne(hand: Hand): Promise<void> {
  managerHub.shiKongMiJingMessageSender.sendFirstPass()
  managerHub.shiKongMiJingMessageSender.sendAward(20)
  await hand.shown('getItemPanel')
}

export default [
  { panel: 'ShiKongMiJingPanel' },
  { panel: 'ShiKongMiJingPanel', name: 'locked', prepare: at({ floor: 74, failures: 10 }) },
  { panel: 'ShiKongMiJingPanel', name: 'done', prepare: at({ floor: 1000 }) },
  { panel: 'shiKongMiJingFloorAwardPanel', prepare: at({ floor: 85 }) },
  { panel: 'shiKongMiJingFristPassPanel', prepare: claimOne, act: hand => hand.tap('itemList/#0/timeBtn') },
  { panel: 'shiKongMiJingFristPassPanel', name: 'vacant', prepare: claimOne, act: hand => hand.drag('itemList', { dy: -600 }) },
  { panel: 'shiKongMiJingInfoPanel', prepare: at({ floor: 72 }), params: () => [73] },
  {
    panel: 'shiKongMiJingWinPanel',
    params: () => [[...realmAwards(75), ...realmRow(75)!.extraAwards], dataHub.videoList.getVideo(1)],
  },
  { panel: 'shiKongMiJIngWinTwoPanel', params: () => [realmAwards(73)] },
] satisfies Sample[]
