import { setFields } from '#core/record'
import type { Node2D, Point, Touch } from '#engine'
import { managerHub } from '#hubs'
import type { UIModel } from '#scene/models/uiModel'

const NONE = 0

/** A place with a figure that can be dragged. */
export interface DragPlace {
  /** Where a finger takes the figure. */
  readonly area: Node2D
  /** The figure's offset while it is not dragged. */
  readonly home: Point
  getModel(): UIModel | null
  showGuang(isShown: boolean): void
}

const local: Point = { x: 0, y: 0 }

function contains(area: Node2D, { stageX, stageY }: Touch): boolean {
  const { x, y } = area.fromStage(stageX, stageY, local)
  return x >= 0 && x <= area.width && y >= 0 && y <= area.height
}

/** Drags the figure of a hero or an elf from one place to another. Places count from 1. */
export class PlaceDrag {
  /** False after a swap until the server has sent the new line-up. */
  private _curServerSelectUpdate = true
  private _startIndex = NONE
  /** The place under the finger. */
  private _nowIndex = NONE
  /** The place whose figure has moved away to preview the swap. */
  private _lastIndex = NONE
  /** Where the finger came down, and where it is now, in the area from which it drags. */
  private readonly begin: Point = { x: 0, y: 0 }
  private readonly point: Point = { x: 0, y: 0 }
  /** Scale of the dragged figure before the drag. */
  private readonly scale = { x: 1, y: 1, z: 1 }

  /** `onSwap` returns whether a request was sent. If not, the figures return to their places. */
  constructor(
    private readonly items: readonly DragPlace[],
    private readonly draggedScale: number,
    private readonly onSwap: (from: number, to: number) => boolean,
  ) {
    for (const { area } of items) {
      area.on('dragStart', this.beginHandler, this)
      area.on('drag', this.dragHandler, this)
      area.on('dragEnd', this.endHandler, this)
    }
  }

  /** Called when the figures have been created again at their places. */
  reset(): void {
    this._curServerSelectUpdate = true
    this.endGesture()
  }

  private item(place: number): DragPlace | undefined {
    return this.items[place - 1]
  }

  private getTouchIndex(touch: Touch): number {
    return this.items.findIndex(({ area }) => contains(area, touch)) + 1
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
    this._startIndex = this._nowIndex = this.getTouchIndex(touch)
    const start = this.item(this._startIndex)
    start?.area.fromStage(touch.stageX, touch.stageY, this.begin)
    const { x, y, z } = start?.getModel()?.getScale() ?? this.scale
    setFields(this.scale, { x, y, z })
  }

  private dragHandler(touch: Touch): void {
    const start = this.item(this._startIndex)
    const model = start?.getModel()
    if (!start || !model) return
    const point = start.area.fromStage(touch.stageX, touch.stageY, this.point)
    this.checkPreChange(this.getTouchIndex(touch))
    model.setScale(this.draggedScale, this.draggedScale, this.draggedScale)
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
    model?.setScale(this.scale.x, this.scale.y, this.scale.z)
    const isSwapped = !!model && target !== NONE && this.onSwap(start, target)
    if (isSwapped) this._curServerSelectUpdate = false
    else this.moveFigure(this._lastIndex, this._lastIndex)
    this.moveFigure(start, isSwapped ? target : start)
    this.endGesture()
  }

  private endGesture(): void {
    for (const item of this.items) item.showGuang(false)
    this._startIndex = this._nowIndex = this._lastIndex = NONE
  }
}
