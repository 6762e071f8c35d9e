import { Change } from '../2d/changes'
import type { NodeView } from './nodeView'

/** Shows or removes the node's glow. The filter is loaded when something first glows. */
export function showGlow(view: NodeView): void {
  const { glow } = view.node
  if (!glow) {
    if (view.filters?.length) view.filters = []
    return
  }
  const wanted = { offset: { x: glow.x, y: glow.y }, color: glow.color, blur: glow.blur, alpha: 1, quality: 4 }
  void import('pixi-filters/drop-shadow').then(({ DropShadowFilter }) => {
    if (view.destroyed || view.node.glow !== glow) return
    const filter = new DropShadowFilter(wanted)
    // At the resolution of the screen: by default, filters draw one pixel for each design pixel.
    filter.resolution = 'inherit'
    view.filters = [filter]
    view.node.changed(Change.look)
  })
}
