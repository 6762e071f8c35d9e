import type { Layout, View } from '#view'
import { TUINode } from './tuiNode'

/** A widget with a view of its own: its sheet loads first, then its prefab. */
export class SheetNode<V extends Layout = Layout> extends TUINode<V> {
  protected loadView(name: V extends View ? V['name'] : string): void {
    const path = `resources/ui/${name}/${name}`
    this.loadSheet(`${path}.atlas`, sheet => sheet && this.setHierarchy(`${path}.lh`))
  }
}
