import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class GourmetSupplyRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.gourmetSupplyInfo, [EventType.GourmetSupply_Info], this.updateRed)
    this.watch(dataHub.itemInfoList, [EventType.ItemList_Update], this.updateRed)
  }

  private updateRed(): void {
    this.show(RedDot.gourmetSupply, dataHub.gourmetSupplyInfo.hasRed())
    dataHub.gourmetSupplyInfo.sendRedUpdate()
  }
}
