/*
 * Runs a mowing cart along its row, with a still image at rest and an animated figure in motion.
 * `startPlayMove` sets the start time and starts the tick; `run` then moves the figure and tells
 * the records of the columns it reaches to show their change. At the right edge the tick ends and
 * `onArrival` informs the owner. `resetPosition` must bring image and figure back before the next
 * run.
 */
import { platform } from '#core/platform'
import type { Node2D } from '#engine'
import { dataHub } from '#hubs'
import { SpineEffect } from '#ui/effects/spineEffect'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import { SIZE } from '../mineGrid'

const FIGURE = { id: 6042, x: 43, y: 73 }
const PIXELS_PER_FRAME = 20
/** From this column of the screen on, a cart also mows the rows beside its own. */
const SWERVE_COLUMN = 4

/** The cart of one row. It shows the changes of the cells when it reaches them. */
export class MineCart extends Owner {
  private readonly figure = this.own(new SpineEffect())
  private startTime = 0
  private metres = 0
  private columnsReached = 0

  constructor(
    readonly image: TUINode,
    readonly rowIndex: number,
    private readonly gridLeft: number,
    private readonly onArrival: (cart: MineCart) => void,
  ) {
    super()
    this.getComponent().parent!.addChild(this.figure)
    this.figure.setResId(FIGURE.id)
    this.resetPosition()
  }

  getComponent(): Node2D {
    return this.image.component!
  }

  resetPosition(): void {
    const { x, y } = this.image.getPosition()
    // The tick has to stop first, or the next frame would hide the image again and push the figure
    // on.
    this.stopTick(this.run)
    this.stop()
    this.show()
    this.figure.setPosition(x + FIGURE.x, y + FIGURE.y)
  }

  /** Shows the animated figure of the tapped cart. */
  play(): void {
    this.figure.visible = true
    this.figure.play('idle')
  }

  stop(): void {
    this.figure.visible = false
  }

  show(): void {
    this.image.show()
  }

  hide(): void {
    this.image.hide()
  }

  startPlayMove(delayMs: number, metres: number): void {
    this.startTime = platform.frame.now + delayMs
    this.metres = metres
    this.columnsReached = 0
    // Until the delay is over the figure runs on the spot, beside the still image.
    this.figure.visible = true
    this.figure.play('run')
    this.startTick(this.run)
  }

  private run(): void {
    if (platform.frame.now < this.startTime) return
    const { ITEM_WIDTH } = dataHub.mineInfo
    this.hide()
    this.figure.x += PIXELS_PER_FRAME
    // The front edge, measured from the grid's left. With cells 100 wide, a reach of 250 means
    // that columns 0, 1 and 2 are mown; the loop catches up if one frame reaches several.
    const reach = this.figure.x - this.gridLeft + this.getComponent().width
    if (reach >= SIZE * ITEM_WIDTH) {
      this.stopTick(this.run)
      this.onArrival(this)
    } else while (this.columnsReached * ITEM_WIDTH <= reach) this.mow(this.columnsReached++)
  }

  private mow(index: number): void {
    // Records count rows and columns from 1. The top cart at index 4 covers rows 1 and 2, since
    // row 0 is cut off; a place without a record is skipped.
    const row = this.rowIndex + 1
    const beside = index >= SWERVE_COLUMN ? 1 : 0
    for (let y = Math.max(row - beside, 1); y <= Math.min(row + beside, SIZE); y++)
      dataHub.mineInfo.recordAt(this.metres + index + 1, y)?.toPlayChangeEvent()
  }

  dispose(): void {
    this.endStarted()
  }
}
