import { PieMask } from '../kit/pieMask'
import type { TUINode } from '../kit/tuiNode'

/** The ring fills from its lowest point. */
const RING = { radius: 55, start: 90 }

/** A ring that fills with a value, on a view's `ringGauge`. */
export class RingGauge {
  private readonly pie: PieMask

  constructor(private readonly node: TUINode) {
    this.pie = new PieMask(node.getChildByName('bar'), RING)
  }

  setValue(value: number, full: number, label = `${value}/${full}`): void {
    this.node.getChildByName('label', 'Label').setString(label)
    this.pie.setShare(value, full)
  }
}
