import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class AdvancePrisonRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { advancePrisonInfo } = dataHub
    this.watch(advancePrisonInfo, [EventType.Advance_Prison_Info, EventType.Advance_Prison_Count], () =>
      this.show(RedDot.advancePrison, advancePrisonInfo.hasRed()),
    )
  }
}
