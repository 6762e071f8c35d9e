import { TUILabel } from '../kit/tuiLabel'
import type { TUINode } from '../kit/tuiNode'

const GAP = 6

/** Width of what a node shows, and the empty space before it. */
function extent(node: TUINode): { width: number; indent: number } {
  if (!(node instanceof TUILabel)) return { width: node.getSize().x, indent: 0 }
  const width = node.getTextWidth()
  return { width, indent: node.component?.align === 'center' ? (node.getSize().x - width) / 2 : 0 }
}

/** Places nodes side by side, such as an icon and its amount, and centres what they show around `middle`. */
export function centreRow(middle: number, ...nodes: readonly TUINode[]): void {
  const extents = nodes.map(extent)
  let x = middle - extents.reduce((sum, { width }) => sum + width + GAP, -GAP) / 2
  for (const [i, { width, indent }] of extents.entries()) {
    nodes[i].setPosition(x - indent)
    x += width + GAP
  }
}
