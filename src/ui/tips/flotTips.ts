import type { Node2D } from '../../engine'
import { managerHub } from '../../hubs'
import { FloatTip } from './floatTip'

const MOST = 5
const GAP = 10

/** The float messages on the screen: the newest lowest, the others above it. */
export class FlotTips {
  /** The newest first. */
  private readonly _floatList: FloatTip[] = []
  private _isTicking = false
  private readonly _startPos: { x: number; y: number }

  constructor(private readonly _layer: Node2D) {
    this._startPos = { x: _layer.width / 2, y: _layer.height / 3 }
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
    // A copy, since those that are over leave the list.
    for (const tip of [...this._floatList]) {
      tip.update(elapsed)
      if (tip.playTime > tip.getDuration()) this.removeFloatTip(this._floatList.indexOf(tip))
    }
    this.updatePos()
  }

  updatePos(): void {
    let top = this._startPos.y
    this._floatList.forEach((tip, i) => {
      const { x: width, y: height } = tip.getSize()
      if (i > 0) top -= height + GAP
      tip.setPosition(this._startPos.x - width / 2, top)
    })
  }

  removeFloatTip(index: number): void {
    const [tip] = this._floatList.splice(index, 1)
    tip?.dispose()
  }
}
