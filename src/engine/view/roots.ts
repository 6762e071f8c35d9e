import type { Node2D } from '../2d/node'

/** The top of the tree that a node lies in; a mask lies with what it cuts. */
export function rootOf(node: Node2D): Node2D {
  for (let top = node; ; ) {
    const above: Node2D | null = top.parent ?? top.masked
    if (!above) return top
    top = above
  }
}

/** The windows that the screen has received, and whether each fills it. What lies directly on the stage is like one. */
export const received = new WeakMap<Node2D, boolean>()

/**
 * The tree or window with which a node is out of sight: its tree when that does not hang on the stage, else its hidden window.
 * Null otherwise, also for what is hidden in a window that shows: such things come and go all the time.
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
