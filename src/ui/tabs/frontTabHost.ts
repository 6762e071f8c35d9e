import type { Holds, Layout } from '#view'
import { type Bar, TextTabHost } from './textTabHost'

/** A host whose tabs cover it: its tab bar and its close button stay in front of them. */
export abstract class FrontTabHost<V extends Layout & Holds<Bar>> extends TextTabHost<V> {
  override __isTabPanel = true

  override updateLayer(): void {
    for (const node of [this.bar, this.getChildByName(this.frame[1], 'Button')]) node.setZTop()
  }
}
