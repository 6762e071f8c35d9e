import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { copperOfUse } from './copper'
import type { ExchangeMessage, GetGoldMessage } from './messages'

/** The exchange that gives copper, free of charge or for gold. */
export class GetGoldInfo extends EventDispatcherBase {
  // Exchanges made today; undefined until the server has sent them.
  usedFreeCount: number | undefined
  usedRechargeCount: number | undefined
  /** Awards of the last exchange. */
  arr: ItemInfo[] = []
  private isRed = false

  receiveGoldInfo({ free, paid }: Infer<typeof GetGoldMessage>): void {
    this.usedFreeCount = free
    this.usedRechargeCount = paid
    this.updateRed(false)
    this.event(EventType.GetGoldInfo)
  }

  receiveGoldGet({ awards }: Infer<typeof ExchangeMessage>): void {
    this.arr = awards.map(({ times, itemId, count }) => {
      const item = ItemInfo.of(itemId, count)
      if (times > 1) item.setBeilv(times)
      return item
    })
    this.event(EventType.GetGoldInfo_UpdateSpine)
  }

  updateRed(isRed: boolean): void {
    this.isRed = isRed
    this.event(EventType.GetGoldInfo)
  }

  getRed(): boolean {
    const hasFree =
      this.usedFreeCount !== undefined && configHub.conditionTemplateList.getGoldInfo().freeCount - this.usedFreeCount > 0
    return (this.isRed || hasFree) && !isInIosReview() && isSystemOpen(PanelId.getGoldPanel)
  }

  getMinGoldCOunt(): number {
    return copperOfUse(dataHub.selfPlayerInfo.currentGateId)
  }

  checkMoney(gold: number): boolean {
    const isEnough = dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold) >= gold
    if (!isEnough) managerHub.tipsManager.showFloatDesc(SharedText.diamondsLacking)
    return isEnough
  }

  clear(): void {
    this.clearAllData()
  }

  clearAllData(): void {
    this.usedFreeCount = this.usedRechargeCount = undefined
    this.isRed = false
    this.arr = []
  }
}
