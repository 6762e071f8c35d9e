import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { drawGoodsPrice } from '../buy/price'
import { ShopsText } from '../shopsText.table'
import type { ShopTemplateInfo } from './shopTemplateList'

type View = typeof import('./totalShopPanel.view').default

/** By limit type: purchases per day, per week, per month, or in total. */
const LIMIT_TEXTS: Readonly<Record<number, number>> = {
  1: ShopsText.dayLimit,
  2: ShopsText.weekLimit,
  3: ShopsText.monthLimit,
  4: ShopsText.totalLimit,
}

export interface ShelvedGoods {
  goods: ShopTemplateInfo
  /** Only for shops that store their goods by position. */
  position?: number
}

export class TotalShopItem extends rowsIn<View>('totalShopPanel').item<ShelvedGoods> {
  private _payType: number = PayType.Gold

  setPayType(payType: number): void {
    this._payType = payType
  }

  override initUI(): void {
    this.ui.bg.setClickScale(false)
    this.ui.bg.addTouchCallBack(this.onGoodsClick, this)
    this.listen(dataHub.shopInfo, [EventType.Shop_Info, EventType.Shop_FixInfo], this.onStockChange)
    this.listen(dataHub.selfPlayerInfo.moneyInfo, EventType.Player_Money_Update, this.updatePrice)
  }

  override resetView(): void {
    const { goods } = this.data
    showItem(this.ui.gridPos, ItemInfo.of(goods.itemTmpId, goods.itemAmount))
    this.updatePrice()
    this.updateCount()
  }

  private updatePrice(): void {
    const { goods } = this.data
    const canPay = dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(this._payType) >= goods.price
    drawGoodsPrice(this.ui, goods, this._payType, canPay ? OnPaper.text : OnPaper.short)
  }

  private get remaining(): number {
    return Math.max(dataHub.shopInfo.getShopItemBuyCount(this.data.goods.id, this.data.position), 0)
  }

  private onStockChange(shopTmpIds: readonly number[]): void {
    if (shopTmpIds.includes(this.data.goods.id)) this.updateCount()
  }

  private updateCount(): void {
    const { ui, remaining } = this
    const { itemTmpId, limitType, amount } = this.data.goods
    const name = configHub.itemtemplateList.getTemp(itemTmpId)?.name ?? ''
    const limit = LIMIT_TEXTS[limitType]
    ui.nameLabel.setString(limit ? `${name}<br/>${text(limit, shortNumber(remaining), amount)}` : name)
    ui.soldOut.setVisible(remaining === 0)
    ui.price.setVisible(remaining > 0)
    ui.discount.setGray(remaining === 0)
  }

  private onGoodsClick(): void {
    const { remaining, _payType: payType } = this
    const { goods, position } = this.data
    if (remaining === 0) managerHub.tipsManager.showFloatDesc(ShopsText.goodsSoldOut)
    else managerHub.uiManager.showPanel(PanelId.buyPanel, [goods.id, remaining, payType, null, null, position])
  }
}
