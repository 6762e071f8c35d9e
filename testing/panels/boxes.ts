import type { Node2D } from '#engine'
import type { PanelCheck } from '#engine/formats'

/** In the coordinates of the stage. */
export interface Rect {
  left: number
  top: number
  right: number
  bottom: number
}

/** Reports a fault of a node, unless its view allows it. */
export type Tell = (check: PanelCheck, node: Node2D, fault: string) => void

/** The rectangle on the stage for a rectangle in a node, by default the whole node. */
export function rectOf(node: Node2D, x = 0, y = 0, width = node.width, height = node.height): Rect {
  const a = node.toStage(x, y)
  const b = node.toStage(x + width, y + height)
  return { left: Math.min(a.x, b.x), top: Math.min(a.y, b.y), right: Math.max(a.x, b.x), bottom: Math.max(a.y, b.y) }
}

export const common = (a: Rect, b: Rect): Rect => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
})

/** Whether both sides are longer than `size`. */
export const exceeds = (rect: Rect, size: number): boolean => rect.right - rect.left > size && rect.bottom - rect.top > size

/** How far a rectangle extends beyond another one, horizontally and vertically. */
export const overhang = (inner: Rect, outer: Rect) => ({
  x: Math.max(outer.left - inner.left, inner.right - outer.right, 0),
  y: Math.max(outer.top - inner.top, inner.bottom - outer.bottom, 0),
})

/** The node and all its parents. */
export function lineOf(node: Node2D): Node2D[] {
  return node.parent ? [node, ...lineOf(node.parent)] : [node]
}

export const isAllowed = (check: PanelCheck, node: Node2D): boolean => lineOf(node).some(({ allow }) => allow?.[check])
