import { EventType as E } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { ShopsText } from '../shopsText.table'
import { ShopType } from './shopType'
import { type ShelvedGoods, TotalShopItem } from './totalShopItem'

type View = typeof import('./totalShopPanel.view').default

const idsOf = (shelf: readonly ShelvedGoods[]) => shelf.map(({ goods }) => goods.id).join()

/** The goods of one shop below its stall. A subclass sets the shop and shows those of the eight layers that it needs. */
export abstract class TotalShopPanel extends BasePanel<View> {
  protected abstract _shopId: number
  protected _pageType = 1
  protected _payType: number = PayType.Gold
  override __isZButtom = true
  private moneyItem!: MoneyItem
  /** Ids of the goods on the shelves. */
  private shownIds = ''

  override initUI(): void {
    this.moneyItem = new MoneyItem(this.ui.moneyPos)
    this.ui.tipLabel.setStringById(ShopsText.limitedGoodsHint)
  }

  override initEvent(): void {
    this.listen(dataHub.shopInfo, E.Shop_GoldRefreshInfo, () => this.updateView())
    this.listen(dataHub.selfPlayerInfo, [E.Gate_Update, E.Vip_Info_Update], this.updateUnlocked)
  }

  override resetView(): void {
    this._payType = ShopType.getMoneyTypeByType(this._shopId) ?? PayType.Gold
    this.moneyItem.setInfo(this._payType)
    this.ui['top/stall'].loadOutPic(`resources/ui/totalShopPanel/totalShopPanel-stall${this._shopId}.jpg`)
    this.changePageType(1)
  }

  override show(): void {
    super.show()
    this.setZButtom()
  }

  changePageType(pageType: number): void {
    this._pageType = pageType
    this.updateDialog()
    this.updateView()
  }

  updateDialog(): void {
    const textId = configHub.conditionTemplateList.getShopDialogLangId(this._shopId, this._pageType)
    this.setDialog(textId ? text(textId) : null)
  }

  setDialog(words: string | null): void {
    this.ui.layer6.setVisible(!!words)
    this.ui['layer6/label'].setString(words ?? '')
  }

  updateView(scrollTo?: 'same'): void {
    const goods = this.getGoods()
    this.shownIds = idsOf(goods)
    this.ui.itemList.setRows(goods, TotalShopItem, { setup: row => row.setPayType(this._payType), scrollTo })
  }

  /** A gate or a VIP level may bring more goods. */
  protected updateUnlocked(): void {
    if (idsOf(this.getGoods()) !== this.shownIds) this.updateView('same')
  }

  private getGoods(): ShelvedGoods[] {
    const { _shopId: shopId, _pageType: pageType } = this
    const [positions, ids] = ShopType.getIsDiffShop(shopId)
      ? dataHub.shopInfo.getShopPosList(shopId, pageType)
      : [[], dataHub.shopInfo.getShopList(shopId, pageType)]
    return ids.flatMap((id, i) => {
      const goods = configHub.shopTemplateList.getItem(id)
      return goods ? [{ goods, position: positions[i] }] : []
    })
  }
}
