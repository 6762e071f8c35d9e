import type { Node2D } from '../2d/node'

/** The top of the tree that a node lies in; a mask lies with what it cuts. */
export function rootOf(node: Node2D): Node2D {
  for (let top = node; ; ) {
    const above: Node2D | null = top.parent ?? top.masked
    if (!above) return top
    top = above
  }
}
