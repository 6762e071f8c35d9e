import type { Node2D } from '#engine'
import type { PanelCheck } from '#engine/formats'

/** In the space of the stage. */
export interface Rect {
  left: number
  top: number
  right: number
  bottom: number
}

/** Notes a fault of a node, unless its view allows it. */
export type Tell = (check: PanelCheck, node: Node2D, fault: string) => void

/** A rectangle of a node's own space, by default its box. */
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

/** Whether both sides are longer than that. */
export const exceeds = (rect: Rect, size: number): boolean => rect.right - rect.left > size && rect.bottom - rect.top > size

/** How far a rectangle stands out of another, sideways and up or down. */
export const overhang = (inner: Rect, outer: Rect) => ({
  x: Math.max(outer.left - inner.left, inner.right - outer.right, 0),
  y: Math.max(outer.top - inner.top, inner.bottom - outer.bottom, 0),
})

/** The node and all above it. */
export function lineOf(node: Node2D): Node2D[] {
  return node.parent ? [node, ...lineOf(node.parent)] : [node]
}

export const isAllowed = (check: PanelCheck, node: Node2D): boolean => lineOf(node).some(one => one.allow?.[check])
