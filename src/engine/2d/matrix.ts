export interface Point {
  x: number
  y: number
}

export interface Box extends Point {
  width: number
  height: number
}

/** x' = a x + c y + tx, y' = b x + d y + ty */
export interface Matrix {
  a: number
  b: number
  c: number
  d: number
  tx: number
  ty: number
}

export const identity = (): Matrix => ({ a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 })

export function transform(m: Matrix, x: number, y: number, out: Point): Point {
  out.x = m.a * x + m.c * y + m.tx
  out.y = m.b * x + m.d * y + m.ty
  return out
}

/** False for a matrix that squeezes everything to a line or a point. */
export function transformBack(m: Matrix, x: number, y: number, out: Point): boolean {
  const size = m.a * m.d - m.b * m.c
  if (size === 0) return false
  const dx = x - m.tx
  const dy = y - m.ty
  out.x = (m.d * dx - m.c * dy) / size
  out.y = (m.a * dy - m.b * dx) / size
  return true
}
