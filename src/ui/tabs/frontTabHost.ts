import type { Layout } from '#view'
import { TextTabHost } from './textTabHost'

/** A host whose tabs cover it: its tab bar and its close button stay in front of them. */
export abstract class FrontTabHost<V extends Layout> extends TextTabHost<V> {
  override __isTabPanel = true

  override updateLayer(): void {
    for (const name of ['btnList', 'closeBtn']) this.findChild(name)?.setZTop()
  }
}
