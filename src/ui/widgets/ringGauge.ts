import type { Layout } from '#view'
import { PieMask } from '../kit/pieMask'
import type { TUINode } from '../kit/tuiNode'

/** The ring fills from its lowest point. */
const RING = { radius: 55, start: 90 }

/** A ring that fills with a value, on a view's `ringGauge`. */
export class RingGauge {
  private readonly pie: PieMask

  constructor(private readonly node: TUINode<Layout<'bar:img' | 'label:label'>>) {
    this.pie = new PieMask(node.ui.bar, RING)
  }

  setValue(value: number, full: number, label = `${value}/${full}`): void {
    this.node.ui.label.setString(label)
    this.pie.setShare(value, full)
  }
}
