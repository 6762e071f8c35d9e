import { EventType as E } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class TalentRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { itemInfoList, talentInfo } = dataHub
    const news = [
      [talentInfo, E.Talent_Info_Update, E.Talent_TuPo_Update],
      [itemInfoList, E.ItemList_Update],
    ] as const
    this.recount(() => this.askForCount(), ...news)
  }

  /** Each node of each hero fires its own event, and counting is slow, so it runs at most once a frame. */
  private askForCount(): void {
    managerHub.tickManager.addTick(this.count, this)
  }

  private count(): void {
    managerHub.tickManager.removeTick(this.count, this)
    this.show(RedDot.talent, dataHub.talentInfo.hasRed())
    dataHub.talentInfo.sendRedUpdate()
  }
}
