import type { Node2D } from '../2d/node'

/** The topmost ancestor of a node. A mask counts as a child of what it masks. */
export function rootOf(node: Node2D): Node2D {
  for (let top = node; ; ) {
    const above: Node2D | null = top.parent ?? top.masked
    if (!above) return top
    top = above
  }
}

/** All windows that `Screen.receive` got. */
export const received = new WeakSet<Node2D>()

/**
 * Finds what keeps a node out of sight: the top of its tree if that is not on the stage, otherwise a hidden window around it.
 * Null for a node in sight, and for one that is hidden only within a visible window: such parts come and go all the time. Direct
 * children of the stage count as windows.
 */
export function awayWith(node: Node2D, stageRoot: Node2D): Node2D | null {
  let isInWindow = false
  let hidden: Node2D | null = null
  for (let top = node; ; ) {
    isInWindow ||= received.has(top) || top.parent === stageRoot
    if (isInWindow && !top.visible) hidden ??= top
    const above: Node2D | null = top.parent ?? top.masked
    if (!above) return top === stageRoot ? hidden : top
    top = above
  }
}
