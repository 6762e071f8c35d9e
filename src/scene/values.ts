import type { Point3 } from '#core/math/geometry'

export type Callback<Args extends unknown[] = []> = (...args: Args) => void

export const NO_CALLBACK = (): void => {}

export const point = (all: number): Point3 => ({ x: all, y: all, z: all })

/** Tells whether the point changed. */
export function assign(to: Point3, x: number, y: number, z: number): boolean {
  if (to.x === x && to.y === y && to.z === z) return false
  to.x = x
  to.y = y
  to.z = z
  return true
}
