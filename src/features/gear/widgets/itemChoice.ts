import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { ListRow, type RowClass } from '#ui/kit/listRow'
import type { ChoiceFit } from '#ui/kit/resizeDialog'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import type { BasePanel } from '#ui/panels/basePanel'
import type { RowOf } from '#view'
import { showItemName } from './itemName'

type Row = RowOf<typeof import('../gem/gemEquipPanel.view').default, 'bagItem'>

/** An item of a choice list, drawn in a view's `choiceCell`. A subclass names its `prefab`. A long press opens the item's tip. */
export class ChoiceCell extends ListRow<Row, ItemInfo> {
  onTap: () => void = () => {}
  protected grid: ItemGrid | null = null
  private selected = false

  override resetView(): void {
    this.grid = showItem(this.ui.cell, this.data)
    this.grid.addTouchCallBack(() => this.onTap())
    this.grid.addLongClickCallBack(this.grid.onItemClick, this.grid)
    showItemName(this.nameLabel, this.data)
    this.setSelect(this.selected)
  }

  protected get nameLabel(): TUILabel {
    return this.ui.name
  }

  getItemInfo(): ItemInfo {
    return this.data
  }

  setSelect(flag: boolean): void {
    this.selected = flag
    this.grid?.setSelect(flag, true)
    this.grid?.setSelectBg(flag)
  }
}

interface ChoiceOptions<Cell> {
  /** A tap on the selected cell unselects it. */
  toggles?: boolean
  onSelect?(item: ItemInfo | null): void
  /** Makes the dialog as high as the choice. */
  fit?: ChoiceFit
  /** Called for each new cell, before its nodes exist. */
  setup?(cell: Cell): void
}

/** A list of items of which at most one is selected, and the layer that is shown while the list is empty. */
export class ItemChoice<Cell extends ChoiceCell = ChoiceCell> {
  selected: ItemInfo | null = null
  private items: readonly ItemInfo[] = []

  constructor(
    private readonly list: TUIList<Cell>,
    private readonly noneLayer: TUINode,
    private readonly cellClass: RowClass<Cell, ItemInfo>,
    private readonly options: ChoiceOptions<Cell> = {},
  ) {}

  show(items: readonly ItemInfo[], selectsFirst = true): void {
    this.items = items
    this.noneLayer.setVisible(items.length === 0)
    this.list.setRows(items, this.cellClass, {
      setup: (cell, item) => {
        cell.onTap = () => this.select(this.options.toggles && item === this.selected ? null : item)
        cell.setSelect(item === this.selected)
        this.options.setup?.(cell)
      },
    })
    this.options.fit?.fit()
    if (selectsFirst) this.selectFirst()
    else this.select(null)
  }

  /** After a new log-in the bag holds other records of the same items. */
  selectFirst(): void {
    const { selected, items } = this
    const chosen = managerHub.uiManager.isRenewing && selected ? items.find(({ id }) => id === selected.id) : undefined
    this.select(chosen ?? items[0] ?? null)
  }

  select(item: ItemInfo | null): void {
    this.selected = item
    for (const cell of this.list.getItems()) cell.setSelect(cell.data === item)
    this.options.onSelect?.(item)
  }
}

/** Opens the shop that sells such items and closes the choice panel. If the shop is closed, the player is told why. */
export function leaveForShop(choice: Pick<BasePanel, 'closePanel'>, shopPanelId: number): void {
  if (!dataHub.shopInfo.isShopOpen(shopPanelId, true)) return
  managerHub.uiManager.showPanel(shopPanelId)
  choice.closePanel()
}

interface Swap {
  /** Who wears the chosen item now; undefined for an unworn one, which needs no question. */
  wearerName: string | undefined
  /** The question; its placeholder is replaced by the wearer's name. */
  textId: number
  current: ItemInfo | null
  chosen: ItemInfo
}

/** Puts on an unworn item at once; for a worn one, asks first. */
export function wearOrAsk({ wearerName, textId, current, chosen }: Swap, wear: () => void): void {
  if (wearerName === undefined) wear()
  else
    managerHub.uiManager.showPanel(PanelId.ringExchangePanel, {
      desc: text(textId, wearerName),
      item1: current,
      item2: chosen,
      cb: wear,
    })
}
