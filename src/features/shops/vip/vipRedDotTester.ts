import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class VipRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { vipInfo } = dataHub
    this.rule(R.vip, P.vipPrivilegePanel, () => vipInfo.hasBuyRed(), [vipInfo, E.Vip_Bubble_Update])
  }
}

/** The balance shop has a red dot once a day. */
export class BalanceShopRedDotTester extends RedDotTester {
  override initEvent(): void {
    const isNews = () => AlertType.getIsShow(AlertType.BalanceShop_DayRed)
    this.rule(R.balanceShopDayRed, P.balanceShopPanel, isNews, [dataHub.shopInfo, E.BalanceShop_UpdateDayRed])
  }
}
