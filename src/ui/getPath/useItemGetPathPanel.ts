/*
 * Shows an item with the player's count and a strip of pictures, each leading to a way to get it.
 * setParams fills the strip once for the item, while the cell and count are drawn again at each
 * update of the item list. The arrows move the strip by a page.
 */
import { EventType } from '#config/eventType.table'
import type { Trigger } from '#config/panels/trigger'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '../cells/showItem'
import { fillList } from '../kit/listFill'
import type { TUIImage } from '../kit/tuiImage'
import { BasePanel } from '../panels/basePanel'
import type { PanelParams } from '../panels/panelClasses'
import { waysToGet } from './waysToGet'

type View = typeof import('./useItemGetPathPanel.view').default
type Params = PanelParams['useItemGetPathPanel']

const ICON = 96
/**
 * Must equal the gap of the strip in the view, since turnPage counts with it.
 */
const GAP = 51
/** Fewer pictures than this are centred. */
const FULL_ROW = 3

/** An item that the player lacks, and the ways to get it as a strip of pictures. */
export class UseItemGetPathPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.ui.iconList.setArrow(null, null, this.ui.MHJMJTzuo, this.ui.MHJMJTyou)
    this.ui.MHJMJTzuo.addTouchCallBack(() => this.turnPage(-1))
    this.ui.MHJMJTyou.addTouchCallBack(() => this.turnPage(1))
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateItem)
  }

  private turnPage(direction: number): void {
    const { iconList } = this.ui
    // A page is the strip's width and one gap, 390 + 51 = 441, which is three pictures with their
    // gaps, so a full turn starts at a picture.
    const x = iconList.getScrollPos().x + direction * (iconList.getSize().x + GAP)
    // With a content width of 684 the last position is 684 - 390 = 294, so a turn from 0 to 441
    // stops at 294. Content narrower than the strip gives a negative limit, which the outer
    // maximum turns into 0.
    iconList.jumpToPos(Math.max(0, Math.min(x, iconList.getContentWidth() - iconList.getSize().x)), 0)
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

  override setParams(itemId?: Params): void {
    super.setParams(itemId)
    if (this.params === undefined) return
    this.updateLinks(this.params)
    this.updateItem()
  }

  private updateLinks(itemId: number): void {
    const links = waysToGet(itemId)
    const align = links.length < FULL_ROW ? 'center' : 'left'
    fillList(this.ui.iconList, links, link => this.createIcon(link), [ICON, ICON], { align })
  }

  private updateItem(): void {
    const itemId = this.params
    const count = dataHub.itemInfoList.getItemCount(itemId)
    const grid = showItem(this.ui.gridPos, ItemInfo.of(itemId, count))
    // showItem makes a new cell with a tip at each call, so touch has to be switched off each
    // time.
    grid.setTouchEnable(false)
    grid.setCountLabel(shortNumber(count))
    this.ui.itemNamelLabel.setString(configHub.itemtemplateList.getTemp(itemId)?.name ?? '')
  }
}
