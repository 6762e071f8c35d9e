import { ItemStateType } from '../../config/itemStateType'
import { text } from '../../core/yuyanbaoManager'
import { configHub, managerHub } from '../../hubs'
import type { ItemInfo } from '../../state/itemInfo'
import type { ItemGrid } from '../cells/itemGrid'
import { BaseCountBarUnit } from '../widgets/baseCountBarUnit'
import { ItemTip } from './itemTip'
import { BaseButtonUnit, BaseListUnit } from './tipUnits'

/** Shows what a box holds. */
export class ItemBatchPreviewTip extends ItemTip {
  private list!: BaseListUnit

  override initUI(): void {
    super.initUI()
    this.list = this.build(BaseListUnit, 4)
  }

  override updateLayout(): void {
    this.placeHeader()
    this.AddLayout(this.list, this._baseDesUnit.getHeight() + 10)
    this.updateBgSize(this._currentOffsetY + 300 + this._bgBottomSize)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    this.list.setTitle(text(10000036))
    const items = configHub.itemtemplateList.getAwardInfos(item.getTempId())
    this.list.setListData(items, 242, 2, cell => cell.addTouchTip())
  }
}

/** Opens boxes from the bag. Of some the player picks one award. */
export class ItemBatchPreviewUseTip extends ItemTip {
  private list!: BaseListUnit
  private bar!: BaseCountBarUnit
  private buttons!: BaseButtonUnit
  private picked: { cell: ItemGrid; index: number } | null = null

  override initUI(): void {
    super.initUI()
    this._baseDesUnit.hide()
    this.list = this.build(BaseListUnit, 4)
    this.bar = this.build(BaseCountBarUnit, 3)
    this.bar.setPressClick(true)
    this.buttons = this.build(BaseButtonUnit, 5)
    this.buttons.showButtonInfo(0, 10000033, this.closePanel, this)
    this.buttons.showButtonInfo(1, 10000035, this.onUseClick, this)
  }

  override updateLayout(): void {
    this.placeHeader()
    this.AddLayout(this.list, 0)
    this.AddLayout(this.bar, 440)
    this.addButtons(this.buttons, this.bar.getSize().y + this._bgBottomSize)
  }

  private get isRandom(): boolean {
    return ItemStateType.IsRandomBox(this._itemInfo.getCategoryId())
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    this.list.setTitle(text(this.isRandom ? 10000044 : 10000043))
    this.getChildByName('downLabel', 'Label').setString(text(10000799))
    this.bar.setMaxCount(item.getCount())
    const items = configHub.itemtemplateList.getAwardInfos(item.getTempId())
    this.list.setListData(items, 372, 3, this.prepare)
  }

  private readonly prepare = (cell: ItemGrid, index: number): void => {
    cell.addLongClickCallBack(cell.onItemClick, cell)
    if (this.isRandom) return
    cell.addSelectTouch(() => this.pick(cell, index), this)
    if (!this.picked) this.pick(cell, index)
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
      const awardId = configHub.itemtemplateList.getAwardIds(item.getTempId())[this.picked.index]
      managerHub.bagMessageSender.sendUseChooseItem(item.getBagType(), item.id, [[awardId, count]])
    } else {
      managerHub.tipsManager.showFloatDesc(10000871)
      return
    }
    this.closePanel()
  }
}
