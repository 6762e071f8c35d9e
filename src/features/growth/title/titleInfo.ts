import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'

/** The level on the title ladder. */
export class TitleInfo extends EventDispatcherBase {
  /** 0 = no title. */
  level = 0
  reddot = false
  /** True while the request for the next level waits for its answer. */
  sendMessage = false

  updateTitleInfo(level: number): void {
    if (!this.sendMessage) this.level = level
    else if (level > this.level) {
      this.level = level
      managerHub.uiManager.showPanel(PanelId.titleUpResultPanel)
    }
    this.sendMessage = false
    this.updateRed()
    this.event(EventType.Title_Level_Update)
  }

  /** The next level needs stones and a floor of the tower. */
  updateRed(): void {
    const reddot = this.canRise()
    if (reddot === this.reddot) return
    this.reddot = reddot
    this.event(EventType.Title_RedDot_Update)
  }

  hasRed(): boolean {
    return this.reddot
  }

  getLevel(): number {
    return this.level
  }

  clear(): void {
    clearFields(this)
  }

  private canRise(): boolean {
    const { titleTemplateList } = configHub
    const next = this.level < titleTemplateList.getMaxLv() ? titleTemplateList.getTemp(this.level + 1) : null
    if (!next) return false
    const stones = dataHub.itemInfoList.getItemCount(ItemId.TITLE_ITEM_ID)
    return next.needTower <= dataHub.advancePrisonInfo.getPassedFloor() && stones >= (next.needItems[0]?.count ?? 0)
  }
}
