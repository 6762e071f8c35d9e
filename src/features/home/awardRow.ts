import { managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { TUINode } from '#ui/kit/tuiNode'

/** The width on the screen that a row may use. */
const ROOM = 700

/** Item cells side by side in one node. A row that is too wide for the screen is scaled down around its middle. */
export class AwardRow {
  private cells: ItemGrid[] = []

  constructor(
    private readonly step: number,
    private readonly scale: number,
  ) {}

  /** Replaces the cells. `awards` are pairs of item and count; the first cell is placed at `left`. */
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
