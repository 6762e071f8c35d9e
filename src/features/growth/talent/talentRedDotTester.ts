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

  /** Every node of every hero has an event of its own, and a recount may walk them all: one a frame is enough. */
  private askForRecount(): void {
    managerHub.tickManager.addTick(this.recount, this)
  }

  private recount(): void {
    managerHub.tickManager.removeTick(this.recount, this)
    this.show(RedDot.talent, dataHub.talentInfo.hasRed())
    dataHub.talentInfo.sendRedUpdate()
  }
}
