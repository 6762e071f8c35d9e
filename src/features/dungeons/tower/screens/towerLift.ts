import { managerHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { AdvancePrisonRoomItemView } from './advancePrisonRoomItemView'

const CAR = { x: 281, above: 16, away: -10_000 }
/** Speeds in pixels a tick, and the pause in ticks between scrolling and riding. */
const [LEAST_SCROLL, RIDE_STEP, WAIT_TICKS] = [90, 10, 5]

/** The rows of a base, with the lift beside the current floor. After a win it rides to the next floor. */
export class TowerLift extends Owner {
  /** Index of the row beside the lift; the last row is the box. */
  private _curRoomIdx = 0
  private _curSelectItem: AdvancePrisonRoomItemView | undefined
  private _roomInfoList: readonly number[] = []
  private scrollStart = 0
  private scrollEnd = 0
  private scrollStep = 0
  private ticks = 0

  constructor(
    private readonly list: TUIList,
    private readonly car: TUINode,
    private readonly onArrival: () => void,
  ) {
    super()
    list.getITopNode().addNode(car)
    car.setPosition(CAR.away, CAR.away)
  }

  showRooms(rooms: readonly number[], liftIndex: number): void {
    this.stop()
    this._roomInfoList = rooms
    this._curRoomIdx = liftIndex
    this._curSelectItem = undefined
    this.car.setPosition(CAR.away, CAR.away)
    this.list.setRows(rooms, AdvancePrisonRoomItemView)
    this.ticks = 0
    if (rooms.length === 0) return
    this.startTick(this.place)
    // A refilled list gets its rows at the end of this frame. The lift is placed then, so that both appear together.
    managerHub.tickManager.callLast(this, this.place)
  }

  /** Rides from the row of a floor that was just won to the next row. Returns false if no row has that floor. */
  rideFrom(floor: number): boolean {
    const index = this._roomInfoList.indexOf(floor)
    if (index < 0) return false
    this.stop()
    this.list.stopScroll()
    this.list.setTouchEnable(false)
    this.standAt(index)
    this.scrollStart = this.list.getCurrentScrollPos().y
    this.scrollEnd = this.list.getItemPosY(Math.max(index - 1, 0))
    const way = this.scrollEnd - this.scrollStart
    this.scrollStep = Math.sign(way) * Math.max(Math.abs(Math.ceil(way * 0.1)), LEAST_SCROLL)
    this.ticks = 0
    this.startTick(this.scrollToRow)
    return true
  }

  stop(): void {
    for (const tick of [this.place, this.scrollToRow, this.ride]) this.stopTick(tick)
    this.list.setTouchEnable(true)
  }

  /** Tries again each tick, since a list creates its rows over several frames. */
  private place(): void {
    if (this.ticks++ === 0) this.scrollTo(this.list.getItemPosY(Math.max(this._curRoomIdx - 1, 0)))
    if (!this.rowAt(this._curRoomIdx)) return
    this.standAt(this._curRoomIdx)
    this.stopTick(this.place)
  }

  private scrollToRow(): void {
    const moved = ++this.ticks * this.scrollStep
    const isThere = Math.abs(moved) >= Math.abs(this.scrollEnd - this.scrollStart)
    this.scrollTo(isThere ? this.scrollEnd : this.scrollStart + moved)
    if (!isThere) return
    // Redraws all passed rows: floors won in quick succession may have been skipped.
    for (let i = 0; i <= this._curRoomIdx; i++) this.rowAt(i)?.resetView()
    this._curSelectItem?.setSelect(false)
    this.scrollStart = this.list.getCurrentScrollPos().y
    this.ticks = -WAIT_TICKS
    this.stopTick(this.scrollToRow)
    this.startTick(this.ride)
  }

  private ride(): void {
    if (++this.ticks <= 0) return
    const [top, height] = [this.list.getItemPosY(this._curRoomIdx), this.list.getItemHeight()]
    const offset = Math.min(this.ticks * RIDE_STEP, height)
    this.scrollTo(Math.min(this.scrollStart + offset, top))
    this.car.setPosition(CAR.x, top - CAR.above + offset)
    if (offset < height) return
    this.stop()
    this.standAt(this._curRoomIdx + 1)
    this.rowAt(this._roomInfoList.length - 1)?.resetView()
    this.onArrival()
  }

  private standAt(index: number): void {
    this._curRoomIdx = index
    this._curSelectItem?.setSelect(false)
    this._curSelectItem = this.rowAt(index)
    this._curSelectItem?.setSelect(true)
    this._curSelectItem?.setZTop()
    this.car.setPosition(CAR.x, this.list.getItemPosY(index) - CAR.above)
  }

  private rowAt(index: number): AdvancePrisonRoomItemView | undefined {
    return this.list.getItemByIndex(index) as AdvancePrisonRoomItemView | undefined
  }

  private scrollTo(y: number): void {
    this.list.jumpToPos(0, Math.max(Math.min(y, this.list.getContentHeight() - this.list.getViewportHeight()), 0))
  }

  override dispose(): void {
    this.endStarted()
  }
}
