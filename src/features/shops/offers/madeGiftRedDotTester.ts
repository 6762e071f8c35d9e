import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class MadeGiftRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.madeGiftInfo, [EventType.MadeGift_Info], this.updateRed)
    this.watch(dataHub.activityInfo, [EventType.WeekActivity_OpenInfo], this.updateRed)
    this.watch(managerHub.gameDispatcher, [EventType.Across_Date_Update], this.acrossDate)
  }

  private updateRed(): void {
    this.show(RedDot.madeGiftFree, dataHub.madeGiftInfo.hasMadeGiftRedDot())
  }

  private acrossDate(): void {
    dataHub.activityInfo.acrossDateUpdateRed()
    this.updateRed()
  }
}
