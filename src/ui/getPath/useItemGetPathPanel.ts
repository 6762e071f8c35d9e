import { isInIosReview } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Trigger } from '#config/panels/trigger'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '../cells/itemGrid'
import type { TUIImage } from '../kit/tuiImage'
import type { TUIList } from '../kit/tuiList'
import { BasePanel } from '../panels/basePanel'

type View = typeof import('./useItemGetPathPanel.view').default

const ICON = 96
const GAP = 51
/** Fewer stand in the middle. */
const FULL_ROW = 3

/** Ways that ask for money or lead to something a review must not see. */
const hiddenInReview: readonly number[] = [PanelId.getGoldPanel, PanelId.dailyAttendancePanel, PanelId.buyPanel]

/** An item that the player lacks, and the ways to get it as a strip of pictures. Its parameter is the item's template. */
export class UseItemGetPathPanel extends BasePanel<View, number> {
  private links: readonly Trigger[] = []
  private list!: TUIList<TUIImage, Trigger>
  private grid: ItemGrid | null = null

  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.list = this.getChildByName('iconList', 'List')
    this.list.setCallBacks(
      index => this.createIcon(this.links[index]),
      index => this.links[index],
      () => this.links.length,
      this,
    )
    this.list.setArrow(null, null, this.getChildByName('MHJMJTzuo'), this.getChildByName('MHJMJTyou'))
  }

  private createIcon(link: Trigger): TUIImage {
    const icon = managerHub.tCreator.createImage()
    icon.setSize(ICON, ICON)
    icon.loadSheetPic(...managerHub.pathManager.getItemGetPathIconPath(link.action))
    icon.addTouchCallBack(() => {
      managerHub.triggerManager.doHandler(link)
      this.closePanel()
    }, this)
    return icon
  }

  override setParams(itemId?: number | null): void {
    super.setParams(itemId)
    if (this.params === undefined) return
    this.updateLinks(this.params)
    this.updateItem(this.params)
  }

  private updateLinks(itemId: number): void {
    const isReview = isInIosReview()
    const links = configHub.itemtemplateList.getPathDeployList(itemId)
    this.links = links.filter(({ action }) => !isReview || !hiddenInReview.includes(action))
    this.list.removeAllItems()
    this.list.setGap(GAP)
    const count = this.links.length
    const room = this.list.getViewportWidth() - count * (ICON + GAP) + GAP
    this.list.setPadding(0, 0, 0, count < FULL_ROW ? room / 2 : 0)
    this.list.setFormat(ICON, ICON, 'horizontal', count)
    this.list.refreshNow()
  }

  private updateItem(itemId: number): void {
    const count = dataHub.itemInfoList.getItemCount(itemId)
    this.grid?.dispose()
    this.grid = managerHub.tCreator.createItemGrid()
    this.grid.setItemInfo(ItemInfo.of(itemId, count))
    this.grid.setMask(false)
    this.grid.setCountLabel(managerHub.commonUtil.getKMNumberStr(count))
    this.grid.setParentContent(this.getChildByName('gridPos'))
    this.getChildByName('itemNamelLabel', 'Label').setString(configHub.itemtemplateList.getTemp(itemId)?.name ?? '')
  }

  override dispose(): void {
    this.grid?.dispose()
    this.grid = null
    super.dispose()
  }
}
