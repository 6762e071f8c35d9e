import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class FirstRechargeRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.chaozhiGiftInfo, [EventType.FirstRecharge_Update], () =>
      this.show(RedDot.firstRecharge, dataHub.chaozhiGiftInfo.getFirstRedDotState()),
    )
  }
}
