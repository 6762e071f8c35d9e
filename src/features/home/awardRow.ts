import { managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { TUINode } from '#ui/kit/tuiNode'

/** Of the screen's width, what a row may take. */
const ROOM = 700

/** Item cells side by side in one node. A row that would leave the screen shrinks about its middle. */
export class AwardRow {
  private cells: ItemGrid[] = []

  constructor(
    private readonly step: number,
    private readonly scale: number,
  ) {}

  /** Replaces the cells by those of the pairs of item and count; the first one stands at `left`. */
  show(place: TUINode, awards: readonly (readonly number[])[], left = 0): void {
    for (const cell of this.cells) cell.dispose()
    const width = awards.length * this.step
    const zoom = Math.min(ROOM / width, 1)
    this.cells = awards.map(([itemId, count], i) => {
      const cell = managerHub.tCreator.createItemGrid()
      cell.setItemInfo(ItemInfo.of(itemId, count))
      cell.addTouchTip()
      cell.setScale(this.scale * zoom, this.scale * zoom)
      cell.setPosition(left + (width * (1 - zoom)) / 2 + i * this.step * zoom, 0)
      place.addNode(cell)
      return cell
    })
  }
}
