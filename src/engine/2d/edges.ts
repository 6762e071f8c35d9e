import type { Node2D } from './node'

/** Distances to the parent's edges, and from its centre. Two opposite edges stretch the node. */
export interface Edges {
  left?: number
  right?: number
  top?: number
  bottom?: number
  centerX?: number
  centerY?: number
}

/** Places and stretches a node in its parent. */
export function applyEdges(node: Node2D, edges: Edges, parent: Node2D): void {
  const { left, right, top, bottom, centerX, centerY } = edges
  const scaleX = Math.abs(node.scaleX)
  const scaleY = Math.abs(node.scaleY)
  if (left !== undefined && right !== undefined && scaleX > 0) node.width = Math.max(parent.width - left - right, 0) / scaleX
  if (top !== undefined && bottom !== undefined && scaleY > 0) node.height = Math.max(parent.height - top - bottom, 0) / scaleY
  const x = startOf(left, right, centerX, parent.width, node.width * scaleX)
  const y = startOf(top, bottom, centerY, parent.height, node.height * scaleY)
  if (x !== undefined) node.x = x + node.width * scaleX * node.anchorX
  if (y !== undefined) node.y = y + node.height * scaleY * node.anchorY
}

function startOf(start: number | undefined, end: number | undefined, center: number | undefined, room: number, size: number) {
  if (start !== undefined) return start
  if (end !== undefined) return room - end - size
  if (center !== undefined) return (room - size) / 2 + center
  return undefined
}
