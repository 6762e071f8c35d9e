import { EventType } from '#config/eventType.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Gates open the wardrobe's tabs, so their dots are looked at anew. */
export class MountRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { mountInfo, selfPlayerInfo } = dataHub
    const { leader, mount, wing } = ShapeType
    this.watch(selfPlayerInfo, [EventType.Gate_Update], () => {
      for (const type of [mount, wing, leader]) mountInfo.updateEquipRed(type)
      for (const type of [mount, wing]) mountInfo.updateDanRed(type)
      for (const type of [mount, wing]) mountInfo.updateStageRed(type)
    })
  }
}
