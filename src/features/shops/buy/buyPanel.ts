/*
 * Shows one item with a count bar and turns the chosen count into a purchase message. setParams
 * leads through applyParams to offerGoods, which looks up the goods, stores them in the fields and
 * calls showOffer and setChoice. From then on the count bar holds the count, and updatePrice
 * redraws the total when the count or the player's money changes. onConfirmClick checks the money
 * once more, sends through sendPurchase and closes the panel.
 */
import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { BaseCountBarUnit } from '#ui/widgets/baseCountBarUnit'
import type { ShopTemplateInfo } from '../shop/shopTemplateList'
import { ShopsText } from '../shopsText.table'
import type { BuyParams } from './panels'
import { drawPrice } from './price'

type View = typeof import('./buyPanel.view').default

const [AT_MINIMUM, AT_MAXIMUM] = [ShopsText.notLess, SharedText.purchaseLimit]

/**
 * Chooses how many of one thing to buy. A subclass that sells something other than shop goods replaces `applyParams`
 * (calling `showOffer` and `setChoice`), `unitPrice` and `sendPurchase`.
 */
export class BuyPanel<Params = BuyParams> extends BasePanel<View, Params> {
  protected _shopTmpId = 0
  protected _shopTmpInfo: ShopTemplateInfo | null = null
  /**
   * The price icon, its colour and the check on confirm all use this currency, so a subclass that
   * takes other money has to set it.
   */
  protected _payType: number = PayType.Gold
  protected _shopPos: number | null = null
  protected _itemId = 0
  protected countBar!: BaseCountBarUnit

  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.ui.titleLabel.setStringById(SharedText.buy)
    this.ui.buyBtn.addTouchCallBack(this.onConfirmClick, this)
    this.countBar = this.own(new BaseCountBarUnit(this.ui.layer1, true))
    this.countBar.setTipLangId(AT_MINIMUM, AT_MAXIMUM)
    this.countBar.setPressClick(true)
    this.countBar.setListner(this.updatePrice, this)
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo.moneyInfo, EventType.Player_Money_Update, this.updatePrice)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.applyParams(this.params)
  }

  protected applyParams(params: Params): void {
    const goods = params as BuyParams | undefined
    // Missing parameters and unknown goods end the same way: a log entry and a closed panel.
    if (goods && this.offerGoods(goods)) return
    managerHub.log(`商店表id不存在：${goods?.[0]}`)
    this.closePanel()
  }

  /** Returns false if the table has no such goods. */
  protected offerGoods([shopTmpId, most, , countType, startCount, position]: BuyParams): boolean {
    const goods = configHub.shopTemplateList.getItem(shopTmpId)
    // Stored before the check for missing goods, so that nothing of earlier goods remains: without
    // goods the unit price is 0 and sendPurchase sends nothing.
    this._shopTmpId = shopTmpId
    this._shopTmpInfo = goods
    // Position 0 is valid and is kept; only a missing position becomes null, for which
    // sendPurchase tests.
    this._shopPos = position ?? null
    if (!goods) return false
    // Has to precede the maximum below, since the money getter looks up this currency.
    this._payType = goods.payType
    this.showOffer(goods.itemTmpId, goods.itemAmount)
    // Goods with limitType 0 take the general maximum. Otherwise `most` counts, and if it is
    // missing or 0, the money decides: 250 at a price of 30 gives floor(8.33) = 8.
    const maximum = goods.limitType === 0 ? ItemStateType.MAX_BUYCOUNT : most || Math.floor(this.money / goods.price)
    // A price of 0 makes the division give Infinity, which setChoice caps, or NaN if the money is
    // 0 too, which becomes 0 here. A start count of 0 or null becomes 1.
    this.setChoice(maximum || 0, countType ?? 0, startCount || 1)
    return true
  }

  protected showOffer(itemId: number, count: number): void {
    this._itemId = itemId
    showItem(this.ui.gridPos, ItemInfo.of(itemId, count))
    this.ui.nameLabel.setString(configHub.itemtemplateList.getTemp(itemId)?.name ?? '')
  }

  /** The maximum is limited because the count is sent in 16 bits. */
  protected setChoice(maximum: number, countType: number, startCount = 1): void {
    this.countBar.setCountType(countType)
    this.countBar.setCurCount(startCount)
    this.countBar.setMaxCount(Math.min(maximum, ItemStateType.MAX_BUYCOUNT))
  }

  protected get unitPrice(): number {
    return this._shopTmpInfo?.price ?? 0
  }

  private get money(): number {
    return dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(this._payType)
  }

  protected get priceColors(): readonly [enough: string, tooLittle: string] {
    return [UIConst.color_black, UIConst.color_red]
  }

  updatePrice(): void {
    const [enough, tooLittle] = this.priceColors
    const total = this.unitPrice * this.countBar.getCurCount()
    drawPrice(this.ui['buyBtn/price'], this._payType, total, this.money >= total ? enough : tooLittle)
  }

  onConfirmClick(): void {
    const count = this.countBar.getCurCount()
    // With too little money the panel stays open. A count of 0 sends nothing but still closes it.
    if (!dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(this._payType, this.unitPrice * count, true)) return
    if (count > 0) this.sendPurchase(count)
    this.closePanel()
  }

  protected sendPurchase(count: number): void {
    const { _shopTmpInfo: goods, _shopPos: position } = this
    if (!goods) return
    managerHub.uiManager.lastFrame.awaitPanel()
    // Goods stored by position are named by shop and position, others by their template id.
    if (position === null) managerHub.shopMessageSender.sendBuy(this._shopTmpId, count)
    else managerHub.shopMessageSender.sendBuyDiff(goods.shopId, position, count)
  }
}
