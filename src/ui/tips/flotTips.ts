import type { Node2D } from '#engine'
import { managerHub } from '#hubs'
import { FloatTip } from './floatTip'

const MOST = 5

/** The float messages on the screen: the newest lowest, the others above it. */
export class FlotTips {
  private readonly _gapY = 10
  /** The newest first. */
  private readonly _floatList: FloatTip[] = []
  private _isTicking = false

  constructor(private readonly _layer: Node2D) {}

  /** Middle and upper edge of the newest. Windows change their size. */
  private get _startPos(): { x: number; y: number } {
    return { x: this._layer.width / 2, y: this._layer.height / 3 }
  }

  addShow(text: string): void {
    if (this._floatList.length >= MOST) this.removeFloatTip(this._floatList.length - 1)
    const tip = managerHub.poolManager.getItemByClass('FloatTip', FloatTip)
    tip.setAlpha(0)
    tip.setParent(this._layer)
    tip.playTime = 0
    tip.setString(text)
    tip.show()
    this._floatList.unshift(tip)
    if (this._isTicking) return
    managerHub.tickManager.addTick(this.floatTick, this)
    this._isTicking = true
  }

  floatTick(elapsed: number): void {
    if (this._floatList.length === 0) {
      managerHub.tickManager.removeTick(this.floatTick, this)
      this._isTicking = false
      return
    }
    // Starts at the oldest: tips whose time is over leave the list during the loop.
    for (let i = this._floatList.length - 1; i >= 0; i--) {
      const tip = this._floatList[i]
      tip.update(elapsed)
      if (tip.playTime > tip.getDuration()) this.removeFloatTip(i)
    }
    this.updatePos()
  }

  updatePos(): void {
    const { x, y } = this._startPos
    let top = y
    this._floatList.forEach((tip, i) => {
      const size = tip.getSize()
      if (i > 0) top -= size.y + this._gapY
      tip.setPosition(x - size.x / 2, top)
    })
  }

  removeFloatTip(index: number): void {
    const [tip] = this._floatList.splice(index, 1)
    tip?.dispose()
  }
}
