import { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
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
    const first = left + (width * (1 - zoom)) / 2
    this.cells = awards.map(([itemId, count], i) =>
      addItem(place, ItemInfo.of(itemId, count), this.scale * zoom, first + i * this.step * zoom),
    )
  }
}
