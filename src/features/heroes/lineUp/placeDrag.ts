import type { Node2D, Point, Touch } from '#engine'
import { managerHub } from '#hubs'
import { FIGURE_SCALE, type HeroBattleSelectRoleItem } from './placeItems'

const DRAGGED_SCALE = 0.42
const NONE = 0

/** Drags a figure from one main place to another. Places count from 1. */
export class PlaceDrag {
  /** False from a swap until the line-up that answers it. */
  private _curServerSelectUpdate = true
  private _startIndex = NONE
  /** The place under the finger. */
  private _nowIndex = NONE
  /** The place whose figure has stepped aside. */
  private _lastIndex = NONE
  private readonly begin: Point = { x: 0, y: 0 }
  private readonly point: Point = { x: 0, y: 0 }

  constructor(
    private readonly panel: Node2D,
    private readonly items: readonly HeroBattleSelectRoleItem[],
    private readonly onSwap: (from: number, to: number) => void,
  ) {
    panel.on('press', this.beginHandler, this)
    panel.on('drag', this.dragHandler, this)
    panel.on('dragEnd', this.endHandler, this)
  }

  /** The figures have been rebuilt at their homes. */
  reset(): void {
    this._curServerSelectUpdate = true
    this.endGesture()
  }

  private item(place: number): HeroBattleSelectRoleItem | undefined {
    return this.items[place - 1]
  }

  private getTouchIndex(point: Point): number {
    for (let i = 0; i < this.items.length; i++) if (this.items[i].contains(point)) return i + 1
    return NONE
  }

  private moveFigure(place: number, toPlace: number): void {
    const home = this.item(toPlace)?.home
    if (home) this.item(place)?.getModel()?.setOffset(home.x, home.y)
  }

  private beginHandler(touch: Touch): void {
    if (!this._curServerSelectUpdate) {
      managerHub.log('the line-up of the last swap has not arrived')
      return
    }
    // A second finger ends the drag of the first.
    this.dragComplate(NONE)
    this._startIndex = this._nowIndex = this.getTouchIndex(this.panel.fromStage(touch.stageX, touch.stageY, this.begin))
  }

  private dragHandler(touch: Touch): void {
    const start = this.item(this._startIndex)
    const model = start?.getModel()
    if (!start || !model) return
    const point = this.panel.fromStage(touch.stageX, touch.stageY, this.point)
    this.checkPreChange(this.getTouchIndex(point))
    model.setScale(DRAGGED_SCALE, DRAGGED_SCALE, DRAGGED_SCALE)
    model.setOffset(start.home.x + point.x - this.begin.x, start.home.y + point.y - this.begin.y)
  }

  /** Previews the swap with the place under the finger. */
  private checkPreChange(place: number): void {
    if (place !== this._nowIndex) {
      this.item(this._nowIndex)?.showGuang(false)
      this.moveFigure(this._lastIndex, this._lastIndex)
      this.moveFigure(place, this._startIndex)
      this._nowIndex = this._lastIndex = place
    }
    this.item(place)?.showGuang(true)
  }

  private endHandler(): void {
    this.dragComplate(this._lastIndex)
  }

  private dragComplate(target: number): void {
    const start = this._startIndex
    const model = this.item(start)?.getModel()
    model?.setScale(FIGURE_SCALE, FIGURE_SCALE, FIGURE_SCALE)
    if (target === NONE) this.moveFigure(this._lastIndex, this._lastIndex)
    this.moveFigure(start, target || start)
    this.endGesture()
    if (!model || target === NONE) return
    this._curServerSelectUpdate = false
    this.onSwap(start, target)
  }

  private endGesture(): void {
    for (const item of this.items) item.showGuang(false)
    this._startIndex = this._nowIndex = this._lastIndex = NONE
  }
}
