import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class MaterialCopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.materialCopyInfo, [EventType.Material_Copy_Count], this.look)
    // At a log-in the tickets arrive before the gate that unlocks the copies, so a new gate checks them again.
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.look)
  }

  private look(): void {
    this.show(RedDot.materialCopy, dataHub.materialCopyInfo.hasRed())
  }
}
