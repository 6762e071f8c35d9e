import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class FetterSystemRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { fetterSystemInfo, heroInfoList, selfPlayerInfo } = dataHub
    this.watch(fetterSystemInfo, [EventType.FetterSys_InfoUpdate], this.look)
    this.watch(heroInfoList, [EventType.HeroList_Update], this.look)
    // At a log-in the heroes arrive before the gate that unlocks bonds and links, so a new gate checks them again.
    this.watch(selfPlayerInfo, [EventType.Gate_Update], () => {
      this.look()
      heroInfoList.checkLinkRed()
    })
  }

  private look(): void {
    this.show(RedDot.fetterSystem, dataHub.fetterSystemInfo.hasRed())
  }
}
