export type Vec3 = readonly [x: number, y: number, z: number]
export type Vec2 = readonly [x: number, y: number]

export const DEGREE = Math.PI / 180

export const mix = (a: number, b: number, t: number) => a + (b - a) * t

export const clamp = (x: number, low = 0, high = 1) => (x < low ? low : Math.min(x, high))

/** 0 at `from`, 1 at `to`, smooth between; `from` may be the larger one. */
export function ease(from: number, to: number, x: number): number {
  const t = clamp((x - from) / (to - from))
  return t * t * (3 - 2 * t)
}

/** Rotation about x, then y, then z, as the columns of a matrix: three numbers each. */
export type Rotation = readonly [number, number, number, number, number, number, number, number, number]

export const UPRIGHT: Rotation = [1, 0, 0, 0, 1, 0, 0, 0, 1]

/** Degrees. */
export function rotation(x: number, y: number, z: number): Rotation {
  const [a, b] = [Math.cos(x * DEGREE), Math.sin(x * DEGREE)]
  const [c, d] = [Math.cos(y * DEGREE), Math.sin(y * DEGREE)]
  const [e, f] = [Math.cos(z * DEGREE), Math.sin(z * DEGREE)]
  return [c * e, -c * f, d, a * f + b * e * d, a * e - b * f * d, -b * c, b * f - a * e * d, b * e + a * f * d, a * c]
}

/** A point on a smooth curve through all points, t from 0 to 1. */
export function curve(points: readonly (readonly number[])[], t: number): number[] {
  const last = points.length - 1
  const x = clamp(t) * last
  const i = Math.min(last - 1, Math.floor(x))
  const u = x - i
  const at = (j: number) => points[clamp(j, 0, last)]
  const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)]
  return b.map(
    (_, k) =>
      0.5 *
      (2 * b[k] +
        (c[k] - a[k]) * u +
        (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * u * u +
        (3 * b[k] - a[k] - 3 * c[k] + d[k]) * u * u * u),
  )
}

export const length = (x: number, y: number, z: number) => Math.sqrt(x * x + y * y + z * z)

/** Both sides of a figure: its left stands at positive x, since it faces +z. */
export const SIDES = [
  ['L', 1],
  ['R', -1],
] as const
