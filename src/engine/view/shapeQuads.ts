import type { Quads } from '../2d/quads'
import type { Shape } from '../2d/shape'

const DEGREE = Math.PI / 180
/** Length up to which a piece of a circle's edge is drawn straight, in design pixels. */
const FACET = 5

/** Adds the quads that draw a shape. Round shapes are a fan of kites around the centre. */
export function addShape(quads: Quads, shape: Shape): void {
  const { x, y } = shape
  if (shape.kind === 'rect') {
    quads.add(x, y, x + shape.width, y + shape.height, 0, 0, 1, 1)
    return
  }
  const { radius } = shape
  const start = shape.kind === 'pie' ? shape.start : 0
  const sweep = shape.kind === 'pie' ? Math.min(Math.max(shape.end - shape.start, 0), 360) : 360
  if (sweep === 0 || radius <= 0) return
  const kites = Math.max(Math.ceil((sweep * DEGREE * radius) / (2 * FACET)), Math.ceil(sweep / 45))
  const corner = (half: number): [number, number] => {
    const angle = (start + (sweep * half) / (2 * kites)) * DEGREE
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius]
  }
  for (let i = 0; i < kites; i++) quads.addCorners([x, y], corner(2 * i), corner(2 * i + 1), corner(2 * i + 2))
}
