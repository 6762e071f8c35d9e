import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub, managerHub } from '#hubs'

/** The player's money by pay type. The server sends most of it twice, as money and as bag item: the last word counts. */
export class MoneyInfo extends EventDispatcherBase {
  readonly amounts = new Map<number, number>()

  getMoneyCountByType(payType: number): number {
    return this.amounts.get(payType) ?? 0
  }

  updateMoneyCountByType(payType: number, amount: number): void {
    this.amounts.set(payType, amount)
    this.event(EventType.Player_Money_Update, payType)
  }

  updateGold(amount: number): void {
    this.updateMoneyCountByType(PayType.Gold, amount)
  }

  updateCopper(amount: number): void {
    this.updateMoneyCountByType(PayType.Copper, amount)
  }

  updateStageStone(amount: number): void {
    this.updateMoneyCountByType(PayType.StageStone, amount)
  }

  updateEquipStone(amount: number): void {
    this.updateMoneyCountByType(PayType.EquipStone, amount)
  }

  /** With `showTip` the player is told of a shortage, and where to get more. */
  checkMoneyEnough(payType: number, amount: number, showTip = false): boolean {
    if (this.getMoneyCountByType(payType) >= amount) return true
    if (showTip) {
      managerHub.tipsManager.showFloatTip(`${this.getMoneyName(payType) ?? ''}不足`)
      const itemId = ItemStateType.getItemIdByMoneyType(payType)
      if (itemId !== null && configHub.itemtemplateList.hasPathDeploy(itemId)) showGetPath(itemId)
    }
    return false
  }

  getMoneyName(payType: number): string | undefined {
    const itemId = ItemStateType.getItemIdByMoneyType(payType)
    return itemId === null ? undefined : configHub.itemtemplateList.getTemp(itemId)?.name
  }

  clearAllData(): void {
    this.amounts.clear()
  }
}

/** Opens the ways to get an item; for some items the server may have a time-limited offer first. */
export function showGetPath(itemId: number): void {
  const { timeLimitGiftInfo } = dataHub
  if (ItemStateType.isShowBuyGetPanel(itemId)) timeLimitGiftInfo.isCanSendLimitGift = true
  managerHub.tipsManager.showItemGetPathTips(itemId)
}
