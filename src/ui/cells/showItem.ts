import { managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { TUINode } from '../kit/tuiNode'
import type { ItemGrid } from './itemGrid'

const shown = new WeakMap<TUINode, ItemGrid>()

/**
 * Puts a new item cell into a place of a view, as large as the place, instead of the one that was there. A tap opens
 * the item's tip. Without an item the cell is empty.
 */
export function showItem(place: TUINode, item: ItemInfo | null): ItemGrid {
  const before = shown.get(place)
  if (before?.isOwnedBy(place)) before.dispose()
  const cell = managerHub.tCreator.createItemGrid()
  cell.setItemInfo(item)
  cell.addTouchTip()
  cell.setParentContent(place)
  shown.set(place, cell)
  return cell
}

/** Adds an item cell at a position of a node. A tap opens the item's tip. */
export function addItem(place: TUINode, item: ItemInfo | null, scale: number, x = 0, y = 0): ItemGrid {
  const cell = managerHub.tCreator.createItemGrid()
  cell.setItemInfo(item)
  cell.setScale(scale, scale)
  cell.setPosition(x, y)
  cell.addTouchTip()
  place.addNode(cell)
  return cell
}
