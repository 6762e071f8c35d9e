export interface Point2 {
  x: number
  y: number
}

export interface Point3 extends Point2 {
  z: number
}

const DEGREES = 57.29578

export const clamp = (value: number, least: number, most: number): number => Math.min(Math.max(value, least), most)

export const lerp = (a: number, b: number, t: number): number => (1 - t) * a + t * b

export function easeIn(from: number, to: number, elapsed: number, duration: number): number {
  const p = elapsed / duration
  return from + (to - from) * p * p
}

export function easeOut(from: number, to: number, elapsed: number, duration: number): number {
  const p = elapsed / duration
  return from - (to - from) * p * (p - 2)
}

/** Swings a little past the end and back. */
export function backEaseOut(from: number, to: number, elapsed: number, duration: number): number {
  const q = elapsed / duration - 1
  return from + (to - from) * (q * q * (2.70158 * q + 1.70158) + 1)
}

export const getMagnitude = (v: Point2): number => Math.sqrt(v.x * v.x + v.y * v.y)
export const getMagnitudeV3 = (v: Point3): number => Math.sqrt(v.x * v.x + v.y * v.y + v.z * v.z)

export function getVector2Distance(a: Point2, b: Point2): number {
  const x = b.x - a.x
  const y = b.y - a.y
  return Math.sqrt(x * x + y * y)
}

export function getVector3Distance(a: Point3, b: Point3): number {
  const x = b.x - a.x
  const y = b.y - a.y
  const z = b.z - a.z
  return Math.sqrt(x * x + y * y + z * z)
}

/** Degrees between two vectors; one without length counts as (0, 0), which lies at 90 to any other. */
export function getAngle(a: Point2, b: Point2): number {
  const lengthA = getMagnitude(a)
  const lengthB = getMagnitude(b)
  const dot = lengthA <= 1e-5 || lengthB <= 1e-5 ? 0 : (a.x * b.x + a.y * b.y) / (lengthA * lengthB)
  return Math.acos(Math.min(1, Math.max(-1, dot))) * DEGREES
}

/** Whether a direction lies in a sector around the aim, edges included. `getAngle` is a little inexact. */
export const isInSector = (direction: Point2, aim: Point2, degrees: number): boolean =>
  getAngle(direction, aim) <= degrees / 2 + 1e-4

export const getAngle2 = (a: Point2, b: Point2): number => (Math.atan2(a.y - b.y, a.x - b.x) * 180) / Math.PI

/** The direction from point 1 to point 2, from the +y axis toward +x. */
export const getRadian = (x1: number, y1: number, x2: number, y2: number): number => Math.atan2(x2 - x1, y2 - y1)
export const getDegrees = (x1: number, y1: number, x2: number, y2: number): number => (getRadian(x1, y1, x2, y2) * 180) / Math.PI

export function Vector2MoveTowards(from: Point2, to: Point2, step: number): Point2 {
  const distance = getVector2Distance(from, to)
  if (distance <= step || distance === 0) return { x: to.x, y: to.y }
  const share = step / distance
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }
}

export function Vector3MoveTowards(from: Point3, to: Point3, step: number): Point3 {
  const distance = getVector3Distance(from, to)
  if (distance <= step || distance === 0) return { x: to.x, y: to.y, z: to.z }
  if (distance <= 1e-6) return { x: from.x, y: from.y, z: from.z }
  const share = step / distance
  return {
    x: from.x + (to.x - from.x) * share,
    y: from.y + (to.y - from.y) * share,
    z: from.z + (to.z - from.z) * share,
  }
}

interface Oriented {
  readonly position: Point3
  /** Unit axes in the world. */
  readonly right: Point3
  readonly forward: Point3
}

/** The place beside a node by its own right and forward axes, and straight up. */
export function getOffsetPos({ position, right, forward }: Oriented, offset: Point3): Point3 {
  return {
    x: position.x + right.x * offset.x + forward.x * offset.z,
    y: position.y + offset.y,
    z: position.z + right.z * offset.x + forward.z * offset.z,
  }
}

/** Inside the band that starts at point 2, runs `length` toward point 1 and is `width` wide, edges included. */
export function isPosInRect(
  px: number,
  py: number,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  length: number,
  width: number,
): boolean {
  const distance = Math.sqrt((x1 - x2) ** 2 + (y1 - y2) ** 2)
  const ux = distance === 0 ? 0 : (x1 - x2) / distance
  const uy = distance === 0 ? -1 : (y1 - y2) / distance
  const along = (px - x2) * ux + (py - y2) * uy
  const aside = Math.abs((px - x2) * uy - (py - y2) * ux)
  // Points on a slanted edge must not fall out by rounding.
  return along >= -1e-9 && along <= length + 1e-9 && aside <= width / 2 + 1e-9
}

export const hundredth = (value: number): number => Math.floor(value * 100) * 0.01

/** Where the centre of a circle through both points may lie: their middle first, then the true centres. */
export function getCenterPoint(a: Point2, b: Point2, radius: number): Point2[] {
  const middle = { x: hundredth((a.x + b.x) / 2), y: hundredth((a.y + b.y) / 2) }
  const half = getVector2Distance(a, middle)
  if (radius < half) return []
  if (a.y === b.y) return [middle, { ...middle }]
  const height = Math.sqrt(radius * radius - half * half)
  const slope = Math.atan(-(b.x - a.x) / (b.y - a.y))
  const x = hundredth(height * Math.cos(slope))
  const y = hundredth(height * Math.sin(slope))
  return [middle, { x: middle.x + x, y: middle.y + y }, { x: middle.x - x, y: middle.y - y }]
}
