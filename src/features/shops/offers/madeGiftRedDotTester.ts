/*
 * Registers the red dot for free custom packs and ties it to MadeGift_Info from the pack records.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class MadeGiftRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo, madeGiftInfo: packs } = dataHub
    this.rule(R.madeGiftFree, P.madeGiftTabView, () => packs.hasMadeGiftRedDot(), [packs, E.MadeGift_Info])
    // Prices depend on the open day, so a pack can become free without a new message. On a change
    // of date, activityInfo is told to update.
    this.hear(managerHub.gameDispatcher, [E.Across_Date_Update], () => activityInfo.acrossDateUpdateRed())
  }
}
