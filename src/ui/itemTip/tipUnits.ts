/*
 * Supplies the building blocks of the item tips: header, description, list, buttons and preview.
 * Each unit wraps a layer that already exists in the view and fills its nodes. A tip builds the
 * units it needs, hands them data, and then asks getHeight to place the next unit below. Heights
 * of the description and the list depend on their content, so they are to be read after the data
 * is set.
 */
import { ItemStateType } from '#config/items/itemStateType'
import { HONOUR_EFFECT_ZOOM } from '#config/titles/chenghaoTemplateList'
import { shortNumber } from '#core/text/sharedTexts'
import type { Align, VerticalAlign } from '#engine'
import { managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { Layout, PartOf } from '#view'
import { CELL_SIZE } from '../cells/baseGrid'
import type { ItemGrid } from '../cells/itemGrid'
import type { EffectObj2D } from '../effects/effectObj2D'
import type { Callback } from '../kit/nodeTouch'
import type { TUIButton } from '../kit/tuiButton'
import type { TUIImage } from '../kit/tuiImage'
import type { TUILabel } from '../kit/tuiLabel'
import type { TUIList } from '../kit/tuiList'
import { TUINode } from '../kit/tuiNode'

/**
 * Number 3 is left out because the amount chooser has a unit of its own elsewhere.
 */
type Layer<N extends 1 | 2 | 4 | 5 | 6> = PartOf<typeof import('./itemTip.view').default, `root/layer${N}`>

// The parts of which item tips are made, each on a layer of their prefab.

class TipUnit<V extends Layout> extends TUINode<V> {
  /**
   * Adopts the layer's existing component instead of creating a node, so the layer must already
   * have one.
   */
  constructor(layer: TUINode) {
    super()
    this.setPrefab(layer.component!)
  }

  getHeight(): number {
    return this.getSize().y
  }
}

/** What the item is, and how many the player has. */
export class BaseMsgUnit extends TipUnit<Layer<1>> {
  /**
   * Declared without creating a field: a plain one could be reset to undefined once the base
   * constructor returns, losing what initUI stored if it ran inside it.
   */
  declare private grid: ItemGrid
  private itemInfo!: ItemInfo

  override initUI(): void {
    this.grid = managerHub.tCreator.createItemGrid()
    this.grid.setCountHide()
    this.grid.setParentContent(this.ui.grid)
  }

  setInfo(item: ItemInfo): void {
    this.itemInfo = item
    this.grid.setItemInfo(item)
    this.ui.label1.setString(item.getItemName())
    // Quality 0 is treated as 1, so the colour and the background picture start at 1.
    const quality = Math.max(item.getQuality(), 1)
    this.ui.label1.setQuaityColor(quality, true, true)
    this.ui.qualityBg.loadOutPic(managerHub.pathManager.getOutPic(`qualityTipsBg${quality}`))
    this.ui.label3.setString(item.getCategoryName())
    this.setCount(item.getCount())
  }

  setCount(count: number): void {
    this.ui.label5.setString(shortNumber(count))
    const isMerge = ItemStateType.isMerge(this.itemInfo.getCategoryId())
    this.ui.countBg.setVisible(isMerge)
    this.ui.countLabel.setVisible(isMerge)
    // Falls back to the need of one set; a tip with a count bar has to call updateMegreCount
    // afterwards.
    if (isMerge) this.writeNeed(1, count)
  }

  /** Shows how many pieces this number of merges takes. */
  updateMegreCount(merges: number): void {
    this.writeNeed(merges, this.itemInfo.getCount())
  }

  private writeNeed(merges: number, held: number): void {
    // At 10 pieces a set, 5 merges with 67 held read 50/67.
    this.ui.countLabel.setString(`${this.itemInfo.template!.single_use_amount * merges}/${held}`)
  }
}

const LEAST_DESCRIPTION = 193
const TEXT_WIDTH = 520
/** From the text to the lower edge of its sunken ground. */
const MARGIN = 8

export class BaseDesUnit extends TipUnit<Layer<2>> {
  declare private text: TUILabel

  override initUI(): void {
    this.text = this.ui.label2
    this.text.setOverflow('scroll')
    this.text.setWordWrap(true)
    this.setDescribeRich(true)
    this.setDesAlign('left', 'top')
    this.text.setSize(TEXT_WIDTH)
    // With the text at y 10 this gives 193 - 10 - 8 = 175, and the ground comes out at 193 again.
    this.setDescribeHight(LEAST_DESCRIPTION - this.text.getPosition().y - MARGIN)
  }

  /** Sets the text of the heading. */
  override setName(title: string): void {
    this.ui.label1.setString(title)
  }

  setDescribe(text: string): void {
    this.text.setString(text)
  }

  setDescribeRich(flag: boolean): void {
    this.text.setRich(flag)
  }

  setDesAlign(horizontal: Align, vertical: VerticalAlign): void {
    this.text.setAlign(horizontal, vertical)
  }

  /** The height of the text alone. A longer text scrolls. */
  setDescribeHight(height: number): void {
    const ground = this.ui.img1
    this.text.setSize(null, height)
    // The ground ends 8 below the text: for a text 200 high at y 10, with the ground at 0, it is
    // 218 high.
    ground.setSize(null, this.text.getPosition().y + height + MARGIN - ground.getPosition().y)
  }

  override getHeight(least = LEAST_DESCRIPTION): number {
    // A text of 250 at y 10 gives 260, while one of 100 gives the least height, 193.
    return Math.max(this.text.getTextHeight() + this.text.getPosition().y, least)
  }
}

/** The side of an item in a list. */
export const CELL = 114

/** What a box holds. */
export class BaseListUnit extends TipUnit<Layer<4>> {
  declare private list: TUIList<ItemGrid, number>
  declare private items: readonly ItemInfo[]

  override initUI(): void {
    // An empty list comes first, because the count callback reads its length.
    this.items = []
    this.list = this.ui.list
    // The method is passed unbound; the target, by default this unit, goes along with it.
    this.setListCallbacks(this.createCell)
    this.setListGap(65, 30)
    this.setListViewPortSize(472, 242)
    this.setListFormat(118, 118, 3, 2)
  }

  /** Sets the text of the heading. */
  override setName(title: string): void {
    this.ui.label1.setString(title)
  }

  /** Makes the default cell of the list. */
  createCell(index: number): ItemGrid {
    const cell = managerHub.tCreator.createItemGrid()
    cell.setItemInfo(this.items[index])
    cell.setScale(CELL / CELL_SIZE, CELL / CELL_SIZE)
    return cell
  }

  /**
   * The default count looks at items at each call, so it follows setListData even when a tip
   * supplies its own cell maker.
   */
  setListCallbacks(
    make: (index: number) => ItemGrid,
    idOf = (index: number) => index,
    count = () => this.items.length,
    target: object = this,
  ): void {
    this.list.setCallBacks(make, idOf, count, target)
  }

  /** Call it before `setListFormat`. */
  setListGap(horizontal: number, vertical: number): void {
    this.list.setGap(horizontal, vertical)
  }

  setListViewPortSize(width: number, height: number): void {
    this.list.setSize(width, height)
    // The ground is 20 higher than the visible part of the list: 242 gives 262.
    this.ui.img1.setSize(null, height + 20)
  }

  setListFormat(width: number, height: number, columns: number, perFrame: number): void {
    this.list.setFormat(width, height, 'vertical', columns, perFrame)
  }

  setListData(items: readonly ItemInfo[]): void {
    // Stored before the refresh, since the callbacks read it while cells are made.
    this.items = items
    this.refreshListNow()
  }

  refreshListNow(): void {
    this.list.refreshNow()
  }

  removeListItems(): void {
    this.list.removeAllItems()
  }

  /** The cells made so far. */
  getListItems(): ItemGrid[] {
    return this.list.getItems()
  }

  override getHeight(): number {
    // Counts the whole content, not just the part that the viewport shows.
    return this.list.getPosition().y + this.list.getContentHeight()
  }
}

export class BaseButtonUnit extends TipUnit<Layer<5>> {
  declare private buttons: TUIButton[]

  override initUI(): void {
    // The order fixes the index for showButtonInfo: the tips use 0 for cancel, 1 for confirm or
    // use, and 2 for preview.
    this.buttons = [this.ui.btn1, this.ui.btn2, this.ui.btn3]
    for (const button of this.buttons) {
      button.setLabel()
      // Buttons start hidden, and only those given a text and a callback appear.
      button.hide()
    }
  }

  showButtonInfo(index: number, textId: number, callback: Callback, target: object): void {
    const button = this.buttons[index]
    button.setString(managerHub.yuyanbaoManager.getDescript(textId))
    button.addTouchCallBack(callback, target)
    button.show()
  }
}

/** What an item will look like: a picture, or an effect in its place. */
export class YuLanUnit extends TipUnit<Layer<6>> {
  declare private picture: TUIImage
  declare private effect: EffectObj2D | null

  override initUI(): void {
    this.picture = this.ui.chenghaoImg
    // Anchored at its middle, the picture is placed by its centre.
    this.picture.setAnchor(0.5, 0.5)
    this.effect = null
  }

  showImg(sheet: string, picName: string): void {
    this.picture.loadSheetPic(sheet, picName)
    this.picture.show()
  }

  setEffect(figureId: number, flag = true): void {
    if (flag && !this.effect) {
      // Half the size puts the effect in the middle of the layer: 600 by 160 gives 300 and 80.
      const { x, y } = this.getSize()
      this.effect = this.spawnEffect(figureId, x / 2, y / 2, HONOUR_EFFECT_ZOOM)
    }
    // Switching the effect off does not bring the picture back; showImg does that.
    if (flag) this.picture.hide()
    this.effect?.setVisible(flag)
  }
}
