import { Node2D } from '#engine'
import type { TUINode } from '../kit/tuiNode'

const RADIUS = 55
/** Degrees: the ring fills from its lowest point. */
const START = 90

/** A ring that fills with a value, on a view's `ringGauge`. */
export class RingGauge {
  private readonly pie = new Node2D()

  constructor(private readonly node: TUINode) {
    const bar = node.getChildByName('bar').component!
    bar.mask = bar.addChild(this.pie)
  }

  setValue(value: number, full: number, label = `${value}/${full}`): void {
    this.node.getChildByName('label', 'Label').setString(label)
    this.node.getChildByName('bar').setVisible(value > 0)
    this.pie.drawPie(RADIUS, RADIUS, RADIUS, START, START + 360 * Math.min(value / (full || 1), 1), '#ff0000')
  }
}
