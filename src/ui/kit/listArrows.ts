import { Owner } from './owner'
import type { TUIList } from './tuiList'
import type { TUINode } from './tuiNode'

/** Pixels from an end of the list that still count as the end. */
const END = 10

type Arrow = TUINode | null | undefined

/** Arrows that show while a list has more in their direction. */
export class ListArrows extends Owner {
  constructor(
    private readonly list: TUIList,
    private readonly up: Arrow,
    private readonly down: Arrow,
    private readonly left: Arrow,
    private readonly right: Arrow,
  ) {
    super()
    list.own(this)
    this.startTick(this.onTick)
  }

  private onTick(): void {
    const { list, up, down, left, right } = this
    const { x, y } = list.getScrollPos()
    const size = list.getSize()
    if ((up || down) && !pointOut(up, down, y, list.getContentHeight(), size.y)) return
    if (left || right) pointOut(left, right, x, list.getContentWidth(), size.x)
  }

  override dispose(): void {
    this.endStarted()
  }
}

/** Shows the two arrows of one direction as they are needed. False if all cells fit, so that neither is. */
function pointOut(back: Arrow, on: Arrow, at: number, content: number, room: number): boolean {
  const fits = content < room
  back?.setVisible(!fits && at >= END)
  on?.setVisible(!fits && (at < END || at <= content - room - END))
  return !fits
}
