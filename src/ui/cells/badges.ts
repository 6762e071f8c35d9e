import { clamp } from '#core/math/geometry'
import { Label, type Node2D } from '#engine'

/** Design pixels that the texts on a cell keep when the cell is small, as far as there is room for them. */
const READABLE = 18
const MOST_GROWTH = 1.6
/** Width of a cell's rim, where the grounds of texts end. */
const RIM = 12

interface Home {
  x: number
  y: number
  width: number
  height: number
}
/** Where the view has put a badge. */
const homes = new WeakMap<Node2D, Home>()

/**
 * Grows a badge (a text or its ground) against the scale of its cell. It keeps its right edge and the edge of the cell that
 * it lies at; texts keep their width, so that a long one shrinks.
 */
export function fitBadge(badge: Node2D, fontSize: number, cellScale: number, edge: 'top' | 'bottom'): void {
  const home = homes.get(badge) ?? { x: badge.x, y: badge.y, width: badge.width, height: badge.height }
  homes.set(badge, home)
  const growth = clamp(READABLE / (fontSize * cellScale), 1, MOST_GROWTH)
  const { x, y, width, height } = home
  const top = edge === 'top' ? y : y + height * (1 - growth)
  if (badge instanceof Label) {
    badge.setSize(width / growth, height)
    badge.setScale(growth, growth)
    badge.setPosition(x, top)
  } else {
    const left = Math.max(x + width * (1 - growth), Math.min(x, RIM))
    badge.setSize(x + width - left, height * growth)
    badge.setPosition(left, top)
  }
}
