import { Node2D } from '#engine'
import type { TUINode } from './tuiNode'

export interface PieShape {
  /** The centre lies this far from the picture's left and top edge. */
  radius: number
  /** Degrees: 0 is right, 90 is down. */
  start: number
  anticlockwise?: boolean
}

/** Shows a sector of a round picture. It ends with the picture's node. */
export class PieMask {
  private readonly sector = new Node2D()

  constructor(
    private readonly picture: TUINode,
    private readonly shape: PieShape,
  ) {
    const node = picture.component!
    node.mask = node.addChild(this.sector)
    picture.hide()
  }

  setShare(value: number, full: number): void {
    const { radius, start, anticlockwise } = this.shape
    const angle = 360 * Math.min(value / (full || 1), 1)
    const from = anticlockwise ? start - angle : start
    this.picture.setVisible(value > 0)
    this.sector.drawPie(radius, radius, radius, from, from + angle, '#ff0000')
  }
}
