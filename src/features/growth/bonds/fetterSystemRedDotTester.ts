import { EventType } from '../../../config/eventType.table'
import { RedDot } from '../../../config/redDotId.table'
import { dataHub } from '../../../hubs'
import { RedDotTester } from '../../../state/redDotTester'

export class FetterSystemRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.fetterSystemInfo, [EventType.FetterSys_InfoUpdate], this.look)
    this.watch(dataHub.heroInfoList, [EventType.HeroList_Update], this.look)
  }

  private look(): void {
    this.show(RedDot.fetterSystem, dataHub.fetterSystemInfo.hasRed())
  }
}
