import type { Vec3 } from '../figures/sculpt/math'

export function unit(x: number, y: number, z: number): Vec3 {
  const size = Math.hypot(x, y, z)
  return [x / size, y / size, z / size]
}

/** At right angles to both, of length 1. */
export const cross = (a: Vec3, b: Vec3): Vec3 =>
  unit(a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0])

export const dot = (a: Vec3, b: Vec3) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
