import { ShopType } from './shopType'
import { TotalShopPanel } from './totalShopPanel'

const SUB_TABS = [
  ['layer7', ShopType.Shop_Valor],
  ['layer8', ShopType.Shop_Farm],
] as const

/** The shops of the valor ladder and of the farm war in one tab. */
export class ValorBattleShopPanel extends TotalShopPanel {
  protected _shopId: number = ShopType.Shop_Valor

  override initUI(): void {
    super.initUI()
    for (const [name, shopId] of SUB_TABS) {
      this.ui[name].show()
      this.ui[name].addTouchCallBack(() => this.selectShop(shopId))
    }
  }

  override resetView(): void {
    super.resetView()
    for (const [name, shopId] of SUB_TABS) {
      const picture = shopId === this._shopId ? 'btn_xinshangdianlipailiang' : 'btn_xinshangdianlipai'
      this.ui[`${name}/bg`].setSkin(this.getUrlFromPanelAltas(picture))
    }
  }

  override setParams(subTab?: number | null): void {
    super.setParams(subTab)
    this.selectShop((subTab || 1) === 1 ? ShopType.Shop_Valor : ShopType.Shop_Farm)
  }

  private selectShop(shopId: number): void {
    if (shopId === this._shopId) return
    this._shopId = shopId
    this.resetView()
  }
}
