import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
import { Owner } from '#ui/kit/owner'
import type { TUIList } from '#ui/kit/tuiList'

const CELL = { size: 100, gap: 20, scale: 0.7 }
const START_MS = 300
const STEP = { ms: 10, px: 2 }
/** The x at which a cell moves back to the end. With ten awards, the gap between the cells stays the same. */
const WRAP_X = -200

/** Item cells that move through a list from right to left in an endless loop. */
export class AwardMarquee extends Owner {
  private cells: ItemGrid[] = []
  private awards: ItemInfo[] = []
  private clock = 0

  constructor(private readonly list: TUIList) {
    super()
    list.setScrollType('none')
  }

  /** The order of `awards` is changed with the cells, so that the next `show` continues at the same place. */
  show(awards: ItemInfo[]): void {
    for (const cell of this.cells) cell.dispose()
    this.awards = awards
    this.clock = 0
    const place = this.list.getItemNode()
    this.cells = awards.map((award, i) => addItem(place, award, CELL.scale, i * (CELL.size + CELL.gap)))
    // A list only clips content that is larger than itself.
    this.list.setContentViewSize(this.list.getViewportWidth() - WRAP_X)
    this.stopTick(this.onTick)
    this.startTimer(START_MS, this.run)
  }

  private run(): void {
    this.startTick(this.onTick)
  }

  private onTick(ms: number): void {
    this.clock += ms
    if (this.clock < STEP.ms) return
    this.clock = 0
    for (const cell of this.cells) {
      const node = cell.component
      if (!node) continue
      node.x -= STEP.px
      if (node.x > WRAP_X) continue
      node.x = this.cells.length * CELL.size
      this.awards.push(...this.awards.splice(this.awards.indexOf(cell.getItemInfo()!), 1))
    }
  }

  dispose(): void {
    this.endStarted()
  }
}
