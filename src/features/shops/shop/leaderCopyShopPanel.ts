import { dataHub, managerHub } from '#hubs'
import type { SprTabBtn } from '#ui/tabs/sprTabBtn'
import { ShopBasePanel } from './shopBasePanel'
import { ShopType } from './shopType'

const isEmpty = (panelId: number) => dataHub.shopInfo.getShopList(ShopType.getShopTypeByPanelId(panelId) ?? 0).length === 0

/** The tab bar of the mystery shops. A shop that has not appeared yet has no goods, and its tab is grey. */
export class LeaderCopyShopPanel extends ShopBasePanel {
  protected override isLocked(panelId: number): boolean {
    return super.isLocked(panelId) || isEmpty(panelId)
  }

  override onTabBtnClick(button: SprTabBtn): void {
    if (this.isShopOpen(button.getData()) && isEmpty(button.getData())) managerHub.tipsManager.showFloatTip('暂无商品')
    else super.onTabBtnClick(button)
  }
}
