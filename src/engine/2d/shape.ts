/** A filled shape drawn into a node, in its own space. Angles in degrees: 0 is right, growing clockwise. */
export type Shape =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; color: number; alpha: number }
  | { kind: 'circle'; x: number; y: number; radius: number; color: number; alpha: number }
  | { kind: 'pie'; x: number; y: number; radius: number; start: number; end: number; color: number; alpha: number }

export function shapeContains(shape: Shape, x: number, y: number): boolean {
  const dx = x - shape.x
  const dy = y - shape.y
  if (shape.kind === 'rect') return dx >= 0 && dy >= 0 && dx < shape.width && dy < shape.height
  if (dx * dx + dy * dy > shape.radius * shape.radius) return false
  if (shape.kind === 'circle' || shape.end - shape.start >= 360) return true
  const angle = (Math.atan2(dy, dx) * 180) / Math.PI
  return (((angle - shape.start) % 360) + 360) % 360 <= shape.end - shape.start
}
