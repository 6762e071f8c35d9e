/*
 * Lets the player tick goods of one shop page for automatic buying. setParams lists the goods that
 * the VIP level and canShow permit, and a row reports its tick through onTick into _autoBuyDic.
 * The ticks stay there until onConfirmClick applies them to shopInfo and sends the resulting ids,
 * so closing the panel without confirming drops them.
 */
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import type { ShopTemplateInfo } from '../shop/shopTemplateList'
import { ShopType } from '../shop/shopType'
import { ShopsText } from '../shopsText.table'
import { drawGoodsPrice } from './price'

type View = typeof import('./autoBuyPanel.view').default
type Params = PanelParams['autoBuyPanel']

class AutoBuyItem extends rowsIn<View>('autoBuyPanel').item<ShopTemplateInfo> {
  onTick: (shopTmpId: number, isTicked: boolean) => void = () => {}

  override initUI(): void {
    this.ui.check.setSelectIcon(this.ui.tick)
    this.ui.check.addTouchCallBack(this.flip, this)
  }

  override resetView(): void {
    const { id, shopId, pageType, itemTmpId, payType } = this.data
    showItem(this.ui.gridPos, ItemInfo.of(itemTmpId, 0))
    this.ui.nameLabel.setString(configHub.itemtemplateList.getTemp(itemTmpId)?.name ?? '')
    // The currency of the shop comes first; the goods' own payType counts only if the shop has
    // none.
    drawGoodsPrice(this.ui, this.data, ShopType.getMoneyTypeByType(shopId) ?? payType)
    this.ui.check.setSelected(dataHub.shopInfo.isShopIdSetAutoBuy(shopId, pageType, id))
  }

  private flip(): void {
    const { check } = this.ui
    check.setSelected(!check.getSelected())
    this.onTick(this.data.id, check.getSelected())
  }
}

/** Selects goods of a shop page that the server buys automatically after each restock. */
export class AutoBuyPanel extends BasePanel<View, Params> {
  /** The player's changes, by goods. */
  private readonly _autoBuyDic = new Map<number, boolean>()

  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.ui.titleLabel.setStringById(ShopsText.autoBuy)
    this.ui.tipLabel.setStringById(ShopsText.autoBuyHint)
    this.ui.okBtn.addTouchCallBack(this.onConfirmClick, this)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const { shopTemplateList } = configHub
    const vipLevel = dataHub.selfPlayerInfo.getVipLv()
    // An id without a template becomes an empty array, which flatMap drops.
    const goods = shopTemplateList
      .getShopTmpIdList(...this.params)
      .flatMap(id => shopTemplateList.getItem(id) ?? [])
      .filter(row => row.needVip <= vipLevel && row.canShow())
    // Ticks kept from an earlier page would be applied to the new shopId and pageType on confirm.
    this._autoBuyDic.clear()
    this.ui.itemList.setRows(goods, AutoBuyItem, {
      setup: row => {
        row.onTick = (id, isTicked) => this._autoBuyDic.set(id, isTicked)
      },
    })
  }

  private onConfirmClick(): void {
    const [shopId, pageType] = this.params
    const { shopInfo } = dataHub
    // The filter also does the work: it calls updateItemAutoBuySet for each collected entry and
    // keeps those for which it returns true. Goods that were flipped twice are one entry with the
    // last state.
    const changes = [...this._autoBuyDic].filter(([id, isTicked]) =>
      shopInfo.updateItemAutoBuySet(shopId, pageType, id, isTicked),
    )
    if (changes.length > 0) managerHub.tipsManager.showFloatDesc(ShopsText.autoBuySaved)
    // Sends the full list of ids, not the differences, and does so even without changes. It must
    // be read after the updates above.
    managerHub.shopMessageSender.sendAutoBuy(shopId, pageType, shopInfo.getShopSetAutoBuyIds(shopId, pageType))
    this.closePanel()
  }
}
