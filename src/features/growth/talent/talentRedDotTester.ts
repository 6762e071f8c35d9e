import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class TalentRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { itemInfoList, talentInfo } = dataHub
    this.watch(talentInfo, [EventType.Talent_Info_Update, EventType.Talent_TuPo_Update], this.askForRecount)
    this.watch(itemInfoList, [EventType.ItemList_Update], this.askForRecount)
  }

  /** Each node of each hero fires its own event, and a recount is slow, so it runs at most once a frame. */
  private askForRecount(): void {
    managerHub.tickManager.addTick(this.recount, this)
  }

  private recount(): void {
    managerHub.tickManager.removeTick(this.recount, this)
    this.show(RedDot.talent, dataHub.talentInfo.hasRed())
    dataHub.talentInfo.sendRedUpdate()
  }
}
