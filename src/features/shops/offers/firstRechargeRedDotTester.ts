/*
 * Registers the red dot rule of the first recharge panel, which takes its state from
 * chaozhiGiftInfo and is tied to the event FirstRecharge_Update.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class FirstRechargeRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { chaozhiGiftInfo: gifts } = dataHub
    this.rule(R.firstRecharge, P.firstRechargePanel, () => gifts.getFirstRedDotState(), [gifts, E.FirstRecharge_Update])
  }
}
