import { backEaseOut, easeIn } from '#core/math/geometry'
import type { Callback } from './nodeTouch'
import { Owner } from './owner'
import type { TUINode } from './tuiNode'

interface Anim {
  from: number
  to: number
  duration: number
  callback: Callback | null | undefined
  target: object | undefined
}

/** Scale and alpha animations of one node. They share a clock, which runs while one of them does. */
export class NodeAnimation extends Owner {
  private _animTickTime: number | null = null
  private scale: Anim | null = null
  private alpha: Anim | null = null

  constructor(private readonly node: TUINode) {
    super()
    node.own(this)
  }

  playScale(from: number, to: number, duration: number, callback?: Callback | null, target?: object): void {
    this.scale = { from, to, duration, callback, target }
    if (this._animTickTime === null) this.start()
  }

  playAlpha(from: number, to: number, duration: number, callback?: Callback | null, target?: object): void {
    this.alpha = { from, to, duration, callback, target }
    if (this._animTickTime === null) this.start()
  }

  /** Starts from the beginning, as soon as there is a component. */
  start(): void {
    if (!this.node.component || (!this.scale && !this.alpha)) return
    this._animTickTime = 0
    if (this.scale) this.node.setScale(this.scale.from, this.scale.from)
    if (this.alpha) this.node.setAlpha(this.alpha.from)
    this.startTick(this.animTick)
  }

  private animTick(elapsed: number): void {
    const time = this._animTickTime! + elapsed
    this._animTickTime = time
    const { scale, alpha } = this
    if (scale) {
      const value = time < scale.duration ? backEaseOut(scale.from, scale.to, time, scale.duration) : scale.to
      this.node.setScale(value, value)
      if (time >= scale.duration) this.scale = null
    }
    if (alpha) {
      this.node.setAlpha(time < alpha.duration ? easeIn(alpha.from, alpha.to, time, alpha.duration) : alpha.to)
      if (time >= alpha.duration) this.alpha = null
    }
    // The clock stops first: a callback may begin the next animation.
    if (!this.scale && !this.alpha) this.stop()
    if (scale && !this.scale) scale.callback?.call(scale.target)
    if (alpha && time >= alpha.duration) alpha.callback?.call(alpha.target)
  }

  private stop(): void {
    this._animTickTime = null
    this.stopTick(this.animTick)
  }

  override dispose(): void {
    this.scale = this.alpha = null
    this.endStarted()
  }
}
