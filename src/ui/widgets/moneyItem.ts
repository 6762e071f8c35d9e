import { EventType } from '#config/eventType.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { shortNumber } from '#core/text/sharedTexts'
import { ShopType } from '#features/shops/shop/shopType'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { RowOf } from '#view'
import type { Callback } from '../kit/nodeTouch'
import { TUINode } from '../kit/tuiNode'

type View = typeof import('../cells/item.view').default

const MOST_STAGE_STONES = 999999

const buy = (goodsId: number, most: number) => managerHub.uiManager.showPanel(PanelId.buyPanel, [goodsId, most, '', 1])
const buyEquipStones = () => buy(ShopType.equipStoneTempId, ItemStateType.MAX_BUYCOUNT)

/** How to get more of a money or an item. */
const ways: Readonly<Record<number, () => void>> = {
  [PayType.Copper]: () => managerHub.uiManager.showPanel(PanelId.getGoldPanel),
  [PayType.Gold]: () => managerHub.uiManager.showPanel(PanelId.goldShopPanel),
  [PayType.StageStone]: () => buy(ShopType.upgradeStoneTempId, MOST_STAGE_STONES),
  [PayType.EquipStone]: buyEquipStones,
  [ItemId.EQUIP_STONE]: buyEquipStones,
  [ItemId.WISH_BOX_CARD]: () => buy(ShopType.wishCardTempId, ItemStateType.MAX_BUYCOUNT),
}
const paid: readonly number[] = [PayType.Copper, PayType.Gold]

/** How much the player has of a money or an item, and a way to more. */
export class MoneyItem extends TUINode<RowOf<View, 'moneyItem'>> {
  /** A money, or the template of an item. */
  private _payType: number | null = null
  private itemTemp: ItemTemplateInfo | null = null
  private bgSkin: string | null = null
  private addCB: Callback | null = null
  private addTarget: object | undefined
  private _itemInfo: ItemInfo | null = null

  constructor(holder: TUINode) {
    super()
    this.setParent(holder.component)
    this.setHierarchy('resources/ui/item/item_moneyItem.lh')
  }

  override initUI(): void {
    this.ui.icon.addTouchCallBack(this.onIconClick, this)
    this.ui.addBtn.addTouchCallBack(this.addCallClick, this)
    this.ui.bg.addTouchCallBack(this.onBgClick, this)
    this.ui.addBtn.setVisible(this.addCB !== null)
    if (this.bgSkin) this.setBgSkin(this.bgSkin)
    if (this._payType !== null) this.updateView()
  }

  onIconClick(): void {
    if (this._payType === null) return
    const itemId = this.itemTemp?.id ?? ItemStateType.getItemIdByMoneyType(this._payType)
    if (itemId === null) return
    this._itemInfo ??= new ItemInfo()
    this._itemInfo.setTempId(itemId)
    this._itemInfo.setCount(dataHub.itemInfoList.getItemCount(itemId))
    managerHub.tipsManager.showItemTip(this._itemInfo)
  }

  setInfo(payType: number): void {
    this._payType = payType
    this.itemTemp = configHub.itemtemplateList.getTemp(payType)
    this.updateView()
  }

  /** Without a callback there is no add button. */
  setAddBtnCallBack(callback: Callback | null, target?: object): void {
    this.addCB = callback
    this.addTarget = target
    if (this.component) this.ui.addBtn.setVisible(callback !== null)
  }

  updateView(): void {
    if (!this.component || this._payType === null) return
    this.unfollow()
    if (this.itemTemp) this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateMoneyCount)
    else this.listen(dataHub.selfPlayerInfo.moneyInfo, EventType.Player_Money_Update, this.updateMoneyCount)
    const icon = this.ui.icon
    icon.loadSheetPic(UIConst.MoneyIconSheet, UIConst.getMoneyIconPathByPaytype(this._payType))
    this.updateMoneyCount()
  }

  private unfollow(): void {
    this.unlisten(dataHub.itemInfoList, EventType.ItemList_Update)
    this.unlisten(dataHub.selfPlayerInfo.moneyInfo, EventType.Player_Money_Update)
  }

  protected override catchUp(): void {
    this.updateMoneyCount()
  }

  updateMoneyCount(): void {
    const { itemInfoList, selfPlayerInfo } = dataHub
    const count = this.itemTemp
      ? itemInfoList.getItemCount(this.itemTemp.id)
      : selfPlayerInfo.moneyInfo.getMoneyCountByType(this._payType!)
    this.ui.moneyLabel.setString(shortNumber(count))
  }

  setBgSkin(path: string): void {
    this.bgSkin = path
    if (this.component) this.ui.bg.setSkin(path)
  }

  /** The add button opens the usual way to more, if there is one, but nothing that asks for money while the build is under review. */
  setNormalCallBack(): void {
    const { gameConfig } = configHub
    const type = this._payType ?? 0
    const isHidden = gameConfig.isShenhe && gameConfig.isIos() && paid.includes(type)
    if (!isHidden) this.setAddBtnCallBack(ways[type] ? this.normalAddCallBack : null, this)
  }

  normalAddCallBack(): void {
    ways[this._payType ?? 0]?.()
  }

  addCallClick(): void {
    this.addCB?.call(this.addTarget)
  }

  onBgClick(): void {
    this.addCallClick()
  }
}
