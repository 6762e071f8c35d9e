import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class VipRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.vipInfo, [EventType.Vip_Bubble_Update], this.updateRed)
    this.watch(dataHub.selfPlayerInfo, [EventType.Vip_Info_Update, EventType.Gate_Update], this.updateRed)
  }

  updateRed(): void {
    this.show(RedDot.vip, dataHub.vipInfo.hasBuyRed())
  }
}

/** The balance shop has a red dot once a day. */
export class BalanceShopRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.shopInfo, [EventType.BalanceShop_UpdateDayRed], this.onBalanceShopDayUpdate)
    this.watch(dataHub.xinshouTehuiInfo, [EventType.XinshouTehui_Red], this.onBalanceShopDayUpdate)
  }

  onBalanceShopDayUpdate(): void {
    const { alertType } = configHub
    if (isSystemOpen(PanelId.balanceShopPanel))
      this.show(RedDot.balanceShopDayRed, alertType.getIsShow(alertType.BalanceShop_DayRed))
  }
}
