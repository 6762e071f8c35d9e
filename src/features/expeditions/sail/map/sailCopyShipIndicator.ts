import type { Node2D, ScrollPanel } from '#engine'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'

const MARGIN = { left: 100, top: 150, right: 150, bottom: 400 }
/** A ship counts as visible until its position is this far above the screen. */
const SHIP_HEIGHT = 200
const TAPPED_SHIP_Y = 540
const ARROW = { up: 175, down: 5 }

/** Points from the edge of the screen at a ship that is out of sight. A tap scrolls there. */
export class SailCopyShipIndicator extends Owner {
  private ship: TUINode | null = null
  private readonly arrow: TUINode

  constructor(
    private readonly map: ScrollPanel,
    private readonly node: TUINode<Layout<'zhishijiantou:img'>>,
    /** The other indicator, which this one must not cover. */
    private readonly other: Node2D | null = null,
  ) {
    super()
    node.own(this)
    this.arrow = node.ui.zhishijiantou
    this.arrow.setAnchor(0.5, 0)
    node.addTouchCallBack(() => map.scrollTo(0, (this.ship?.component?.y ?? 0) - TAPPED_SHIP_Y))
  }

  changeRole(ship: TUINode | null): void {
    this.ship = ship
    this.node.hide()
    if (ship) this.startTick(this.follow)
    else this.stopTick(this.follow)
  }

  private follow(): void {
    const ship = this.ship?.component
    if (!ship) return
    const { scrollY, width, height } = this.map
    const isInSight = ship.y > scrollY - SHIP_HEIGHT && ship.y < scrollY + height - MARGIN.bottom
    this.node.setVisible(!isInSight)
    if (isInSight) return
    const isAbove = ship.y < scrollY
    const x = Math.max(Math.min(ship.x, width - MARGIN.right), MARGIN.left)
    this.arrow.setRotation(isAbove ? ARROW.up : ARROW.down)
    this.node.component!.setPosition(this.clearOfOther(x), isAbove ? MARGIN.top : height - MARGIN.bottom)
  }

  private clearOfOther(x: number): number {
    const otherX = this.other?.x
    if (otherX === undefined || Math.abs(x - otherX) > 110) return x
    return x >= otherX ? otherX + 100 : otherX - 120
  }

  dispose(): void {
    this.endStarted()
  }
}
