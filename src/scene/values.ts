/*
 * Small shared helpers for callbacks, points and lists, which change their arguments in place
 * where they can.
 */
import type { Point3 } from '#core/math/geometry'

export type Callback<Args extends unknown[] = []> = (...args: Args) => void

export const NO_CALLBACK = (): void => {}

export const point = (value: number): Point3 => ({ x: value, y: value, z: value })

/** Tells whether the point changed. */
export function assign(to: Point3, x: number, y: number, z: number): boolean {
  if (to.x === x && to.y === y && to.z === z) return false
  to.x = x
  to.y = y
  to.z = z
  return true
}

/** Unlike `splice`, allocates nothing. */
export function removeAt(list: unknown[], index: number): void {
  // Keeps the order: index 1 of [a, b, c] leaves [a, c]. The index must be in range.
  for (let i = index + 1; i < list.length; i++) list[i - 1] = list[i]
  list.pop()
}
