import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class MaterialCopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.materialCopyInfo, [EventType.Material_Copy_Count], this.look)
    // A log-in tells the tickets before the gate that opens the copies.
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.look)
  }

  private look(): void {
    this.show(RedDot.materialCopy, dataHub.materialCopyInfo.hasRed())
  }
}
