import { ItemStateType } from '#config/items/itemStateType'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '../cells/itemGrid'
import { BaseCountBarUnit } from '../widgets/baseCountBarUnit'
import { ItemTip } from './itemTip'
import { BaseButtonUnit, BaseListUnit, CELL } from './tipUnits'

/** Shows what a box holds. */
export class ItemBatchPreviewTip extends ItemTip {
  private list!: BaseListUnit

  override initUI(): void {
    super.initUI()
    this.list = this.build(BaseListUnit, 4)
    this.list.setListCallbacks(index => this.createCell(index))
    this.list.setListGap(65, 15)
    this.list.setListFormat(CELL, CELL, 3, 2)
  }

  private createCell(index: number): ItemGrid {
    const cell = this.list.createCell(index)
    cell.addTouchTip()
    return cell
  }

  override updateLayout(): void {
    this.placeHeader()
    this.AddLayout(this.list, this._baseDesUnit.getHeight() + 10)
    this.updateBgSize(this.getCurrentOffsetY() + 300 + this._bgBottomSize)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    this.list.setName(text(SharedText.awardPreview))
    this.list.setListData(configHub.itemtemplateList.getAwardInfos(item.getTempId()))
  }
}

/** Opens boxes from the bag. Of some the player picks one award. */
export class ItemBatchPreviewUseTip extends ItemTip {
  private list!: BaseListUnit
  private bar!: BaseCountBarUnit
  private buttons!: BaseButtonUnit
  /** Award ids in the order of the cells. */
  private awardIds: number[] = []
  private picked: { cell: ItemGrid; index: number } | null = null

  override initUI(): void {
    super.initUI()
    this._baseDesUnit.hide()
    this.list = this.build(BaseListUnit, 4)
    this.list.setListCallbacks(index => this.createCell(index))
    this.list.setListGap(65, 15)
    this.list.setListViewPortSize(472, 372)
    this.list.setListFormat(CELL, CELL, 3, 3)
    this.bar = this.build(BaseCountBarUnit, 3)
    this.bar.setPressClick(true)
    this.buttons = this.build(BaseButtonUnit, 5)
    this.buttons.showButtonInfo(0, SharedText.cancel, this.closePanel, this)
    this.buttons.showButtonInfo(1, SharedText.confirm, this.onUseClick, this)
  }

  override updateLayout(): void {
    this.placeHeader()
    this.AddLayout(this.list, 0)
    this.AddLayout(this.bar, 440)
    this.addButtons(this.buttons, this.bar.getSize().y + this._bgBottomSize)
  }

  private get isRandom(): boolean {
    return ItemStateType.IsRandomBox(this._categoryId)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    this.list.setName(text(this.isRandom ? SharedText.oneRandomAward : SharedText.chooseOneAward))
    this._downLabel.setString(text(SharedText.holdForDetails))
    this.bar.setMaxCount(item.getCount())
    const awards = configHub.itemtemplateList.getAwards(item.getTempId())
    this.awardIds = awards.map(award => award.awardId)
    this.list.setListData(awards.map(award => award.item))
  }

  private createCell(index: number): ItemGrid {
    const cell = this.list.createCell(index)
    cell.addLongClickCallBack(cell.onItemClick, cell)
    if (this.isRandom) return cell
    cell.addSelectTouch(() => this.pick(cell, index), this)
    if (!this.picked) this.pick(cell, index)
    return cell
  }

  private pick(cell: ItemGrid, index: number): void {
    this.picked?.cell.setSelect(false)
    this.picked = { cell, index }
    cell.setSelect(true)
  }

  onUseClick(): void {
    const item = this._itemInfo
    const count = this.bar.getCurCount()
    if (item.getCount() <= 0 || item.getCount() < count) return
    if (this.isRandom) managerHub.bagMessageSender.sendUseItem(item.getBagType(), item.id, count)
    else if (this.picked) {
      const awardId = this.awardIds[this.picked.index]
      managerHub.bagMessageSender.sendUseChooseItem(item.getBagType(), item.id, [[awardId, count]])
    } else {
      managerHub.tipsManager.showFloatDesc(SharedText.chooseAwardFirst)
      return
    }
    this.closePanel()
  }
}
