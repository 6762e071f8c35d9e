import { EventType } from '../../../config/eventType.table'
import { dataHub } from '../../../hubs'
import { RedDotTester } from '../../../state/redDotTester'
import { ShapeType } from '../../growth/outfit/shapeType.table'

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
