import { EventType as E } from '#config/eventType.table'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { Owner } from '#ui/kit/owner'
import type { TUIList } from '#ui/kit/tuiList'
import { appear } from '../widgets/appear'
import { showItemName } from '../widgets/itemName'
import { type BagTab, BagType, hasBagDot, itemsOfTab } from './bagRules'

type View = typeof import('./bagPanel.view').default

const CELL_INTERVAL_MS = 20

class BagItem extends rowsIn<View>('bagPanel').bagItem<ItemInfo> {
  onTap: () => void = () => {}
  private grid: ItemGrid | null = null
  private selected = false

  override initUI(): void {
    appear(this)
    this.listen(this.data, E.Item_One_Update, this.updateRedDot)
  }

  override resetView(): void {
    this.grid = showItem(this.ui.cell, this.data)
    this.grid.addTouchCallBack(() => this.onTap())
    showItemName(this.ui.nameLabel, this.data)
    this.setSelected(this.selected)
    this.updateRedDot()
  }

  updateRedDot(): void {
    if (this.component) this.ui.dot.setVisible(hasBagDot(this.data))
  }

  setSelected(flag: boolean): void {
    this.selected = flag
    if (this.component) this.ui.selectImg.setVisible(flag)
  }

  showTips(): void {
    this.grid?.showTip(true)
  }
}

/** The items of the selected tab in the bag's list. Cells are kept by item id. */
export class BagListView extends Owner {
  private items: ItemInfo[] = []
  private selected: ItemInfo | null = null
  /** Items that have left the bag. Their cells are removed at the next update. */
  private removed: readonly ItemInfo[] = []

  constructor(
    readonly tab: BagTab,
    private readonly list: TUIList<BagItem, number>,
    private readonly onSelect: (item: ItemInfo | null) => void,
  ) {
    super()
  }

  show(): void {
    const { list, tab } = this
    const { itemInfoList, equipInfoList, gemInfoList } = dataHub
    const { gap, cols, rows } = list.component!.format!
    list.setCallBacks(
      this.createCell,
      index => this.items[index].id,
      () => this.items.length,
      this,
    )
    list.setGap(...gap)
    list.setPadding(6, 0, 0, 6)
    list.setDelay(CELL_INTERVAL_MS)
    list.setFormat(...rows![BagItem.prefab], 'vertical', cols)
    this.listen(itemInfoList, E.ItemList_Remove, this.onRemove)
    this.listen(itemInfoList, E.ItemList_Add, this.build)
    this.listen(itemInfoList, E.ItemList_Update, this.onUpdate)
    if (tab.bagType === BagType.artifacts) this.listen(equipInfoList, E.Artifact_Red_Update, this.updateRedDots)
    if (tab.bagType === BagType.gems) this.listen(gemInfoList, E.Gem_RedDot_Update, this.updateRedDots)
    this.build()
  }

  private build(): void {
    const known = new Set(this.items)
    this.items = itemsOfTab(this.tab)
    this.list.refreshNow()
    const [head = null] = this.items
    if (!head || !known.has(head)) this.select(head)
  }

  private onRemove(removed: readonly ItemInfo[]): void {
    this.removed = removed
  }

  private onUpdate(): void {
    const gone = new Set(this.removed)
    if (gone.size === 0) return
    this.removed = []
    this.items = this.items.filter(item => !gone.has(item))
    for (const { id } of gone) this.list.removeItemById(id)
    this.list.refreshNow()
    if (!this.selected || gone.has(this.selected)) this.select(this.items[0] ?? null)
  }

  private updateRedDots(): void {
    for (const cell of this.list.getItems()) cell.updateRedDot()
  }

  private createCell(index: number): BagItem {
    const item = this.items[index]
    const cell = new BagItem(item, index)
    cell.onTap = () => (item === this.selected ? cell.showTips() : this.select(item))
    cell.setSelected(item === this.selected)
    return cell
  }

  private select(item: ItemInfo | null): void {
    this.selected = item
    for (const cell of this.list.getItems()) cell.setSelected(cell.data === item)
    this.onSelect(item)
  }

  /** Leaves the list empty for the next tab. */
  hide(): void {
    this.items = []
    this.list.removeAllItems()
    this.select(null)
    this.dispose()
  }

  override dispose(): void {
    this.endStarted()
  }
}
