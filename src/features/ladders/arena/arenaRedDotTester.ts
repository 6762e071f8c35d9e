import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class ArenaRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.arenaInfo, [EventType.Arena_FreeTimes], this.look)
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.look)
  }

  private look(): void {
    this.show(RedDot.arenaFight, dataHub.arenaInfo.getShowRed())
  }
}
