import { EventType } from '#config/eventType.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** A gate can unlock the wardrobe's tabs, so a new gate checks their dots again. */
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
