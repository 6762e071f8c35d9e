import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

/** Height of the movement in pixels, at one pixel a frame. */
const HEIGHT = 20

/** Moves a bubble up from its place and back, again and again. */
export class Bobbing extends Owner {
  private frame = 0
  private lift = 0

  constructor(private readonly bubble: TUINode) {
    super()
    bubble.own(this)
  }

  turn(isOn: boolean): void {
    if (isOn) this.startTick(this.bob)
    else {
      this.stopTick(this.bob)
      this.frame = 0
      this.liftTo(0)
    }
  }

  private bob(): void {
    this.frame = (this.frame + 1) % (2 * HEIGHT)
    this.liftTo(HEIGHT - Math.abs(this.frame - HEIGHT))
  }

  /** Moves the node relative to its present position, since tall screens also shift it. */
  private liftTo(lift: number): void {
    this.bubble.component!.y += this.lift - lift
    this.lift = lift
  }

  dispose(): void {
    this.endStarted()
  }
}
