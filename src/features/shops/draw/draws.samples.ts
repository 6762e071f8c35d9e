import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { managerHub } from '#hubs'

async function fillSlots(hand: Hand): Promise<void> {
  for (const slot of [1, 2]) {
    managerHub.customTenDrawMessageSender.sendCustomDraw(slot)
    await hand.shown('customTenRewardPanel')
  }
}

export default [
  { panel: 'eggHousePanel' },
  { panel: 'eggHouseUseEggPanel', params: () => [ItemId.GLODEGG_TEMPLATE_ID, 8] as const },
  { panel: 'eggHouseGailvBasePanel', open: hand => hand.open('eggHouseGailvTab1') },
  { panel: 'eggHouseGailvTab1' },
  { panel: 'eggHouseGailvTab2' },
  { panel: 'blindBoxPanel' },
  {
    panel: 'blindBoxPanel',
    name: 'none',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 18 }),
    params: () => [1500005] as const,
  },
  { panel: 'wishBoxPanel' },
  { panel: 'douDouCatTabView' },
  { panel: 'customTenDrawPanel', prepare: fillSlots },
  { panel: 'customTenRewardPanel', prepare: fillSlots, params: () => 0 },
  { panel: 'mountsActLotteryPanel' },
  { panel: 'wingActLotteryPanel' },
  { panel: 'elfActLotteryPanel' },
  { panel: 'wishBigAwardPanel', params: () => [A.Type_MountTreasure] as const },
  { panel: 'mountsActPanel' },
  { panel: 'wingActPanel' },
  { panel: 'elfActPanel' },
] satisfies Sample[]
