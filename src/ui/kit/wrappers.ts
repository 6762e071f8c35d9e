import type { Node2D } from '#engine'
import type { TUINode } from './tuiNode'

/** The first wrapper of each node. It owns whatever is put into the node. */
export const wrappers = new WeakMap<Node2D, TUINode>()

/** Wrappers made by look-ups. A button and its panel both reach the button's label, and must get the same one. */
export const lookedUp = new WeakMap<Node2D, TUINode>()

/** The wrapper of the node, or of its nearest ancestor that has one. */
export function wrapperAround(node: Node2D | null): TUINode | null {
  for (let ancestor = node; ancestor; ancestor = ancestor.parent) {
    const wrapper = wrappers.get(ancestor)
    if (wrapper) return wrapper
  }
  return null
}
