import type { Node2D } from '#engine'

/** Child indexes on `layer3`. The lifted node and the finger follow the view. */
export const GuideOrder = { dark: 0, view: 1, lifted: 2 } as const

export const ALL_EDGES = { left: 0, right: 0, top: 0, bottom: 0 }

/** Makes a layer take every touch that none of its children takes, or let them pass again. */
export function holdTouches(layer: Node2D, isHeld: boolean): void {
  layer.touchThrough = !isHeld
  layer.touchEnabled = isHeld || undefined
}
