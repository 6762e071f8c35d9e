import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class OnHookRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.onHookInfo, [EventType.OnHook_Info, EventType.OnHook_AwardState], () =>
      this.show(RedDot.hook, dataHub.onHookInfo.isMaxAward()),
    )
  }
}
