import { type AnyColour, blend, type Colour, rgb } from './colour'
import { clamp, DEGREE, length, mix, type Vec2, type Vec3 } from './math'
import type { Layer, Mesh, Weights } from './mesh'

export interface PlateOptions {
  gloss?: number
  glow?: number
  line?: number
}

interface Plate {
  /** Outline, counter-clockwise. */
  outline: readonly Vec2[]
  /** Ridge where the bevel ends: points of its own, or how far the outline moves towards the centre. */
  ridge: readonly Vec2[] | number
  /** Half of the thickness at the ridge. */
  thickness: number
  colour: AnyColour
  ridgeColour: AnyColour
  bone: string
  /** Where a point of the drawing plane lies in the figure: turned and moved, never mirrored. */
  place(p: Vec3): Vec3
  centre?: Vec2
}

interface SheetPoint {
  at: Vec3
  colour: AnyColour
  /** Colour of the other side. */
  lining: AnyColour
  weights: Weights
}

/** Hard and thin things: blades, shields, stars, capes. */
export class Plates implements Layer {
  readonly contact: number = 1
  readonly trim: boolean = false
  protected readonly made: Mesh = { vertices: [], triangles: [] }

  constructor(protected readonly options: PlateOptions = {}) {}

  mesh(): Mesh {
    return this.made
  }

  protected vertex(position: Vec3, normal: Vec3, colour: Colour, weights: Weights): number {
    const { gloss = 0, glow = 0, line = 1 } = this.options
    return this.made.vertices.push({ position, normal, colour, weights, gloss, glow, line }) - 1
  }

  /** A flat triangle; follows one bone. */
  triangle(a: Vec3, b: Vec3, c: Vec3, colour: AnyColour, bone: string): this {
    const normal = cross(minus(b, a), minus(c, a))
    const size = length(...normal)
    if (size < 1e-9) return this
    const n: Vec3 = [normal[0] / size, normal[1] / size, normal[2] / size]
    for (const p of [a, b, c]) this.made.triangles.push(this.vertex(p, n, rgb(colour), { [bone]: 1 }))
    return this
  }

  /** A bevelled plate with a ridge on both sides. */
  plate({ outline, ridge, thickness, colour, ridgeColour, bone, place, centre }: Plate): this {
    const n = outline.length
    const c = centre ?? [outline.reduce((s, p) => s + p[0], 0) / n, outline.reduce((s, p) => s + p[1], 0) / n]
    const inner = typeof ridge === 'number' ? outline.map(p => [mix(p[0], c[0], ridge), mix(p[1], c[1], ridge)]) : ridge
    for (const side of [1, -1]) {
      const middle = place([c[0], c[1], thickness * side])
      for (let i = 0; i < n; i++) {
        const j = (i + 1) % n
        const a = place([outline[i][0], outline[i][1], 0])
        const b = place([outline[j][0], outline[j][1], 0])
        const p = place([inner[i][0], inner[i][1], thickness * side])
        const q = place([inner[j][0], inner[j][1], thickness * side])
        if (side > 0) {
          this.triangle(a, b, q, colour, bone).triangle(a, q, p, colour, bone).triangle(p, q, middle, ridgeColour, bone)
        } else {
          this.triangle(a, q, b, colour, bone).triangle(a, p, q, colour, bone).triangle(p, middle, q, ridgeColour, bone)
        }
      }
    }
    return this
  }

  /** A bevelled star; `tilt` leans it back, in degrees. */
  star(centre: Vec3, size: number, thickness: number, colour: AnyColour, bone: string, tilt = 0, points = 5): this {
    const outline = Array.from({ length: points * 2 }, (_, i): Vec2 => {
      const angle = Math.PI / 2 + (i * Math.PI) / points
      const r = i % 2 ? size * 0.45 : size
      return [Math.cos(angle) * r, Math.sin(angle) * r]
    })
    const [c, s] = [Math.cos(tilt * DEGREE), Math.sin(tilt * DEGREE)]
    return this.plate({
      outline,
      ridge: 0.98,
      thickness,
      colour,
      ridgeColour: blend(colour, 0xffffff, 0.3),
      bone,
      place: ([x, y, z]) => [centre[0] + x, centre[1] + y * c - z * s, centre[2] + y * s + z * c],
    })
  }

  /** Cloth and skins: a grid of points over u and v from 0 to 1, seen from both sides. */
  sheet(columns: number, rows: number, point: (u: number, v: number) => SheetPoint, thickness = 0.012): this {
    const at = (u: number, v: number) => point(clamp(u), clamp(v)).at
    for (const side of [1, -1]) {
      const first = this.made.vertices.length
      for (let i = 0; i <= columns; i++) {
        for (let j = 0; j <= rows; j++) {
          const [u, v] = [i / columns, j / rows]
          const p = point(u, v)
          // At their ends, skins run together into one point that faces nowhere.
          const [x, y] = [clamp(u, 0.02, 0.98), clamp(v, 0.02, 0.98)]
          const across = minus(at(x + 0.01, y), at(x - 0.01, y))
          const down = minus(at(x, y + 0.01), at(x, y - 0.01))
          const normal = cross(across, down)
          const size = (length(...normal) || 1) * side
          const n: Vec3 = [normal[0] / size, normal[1] / size, normal[2] / size]
          const border = i === 0 || i === columns || j === 0 || j === rows
          const lift = border ? 0 : thickness
          const raised: Vec3 = [p.at[0] + n[0] * lift, p.at[1] + n[1] * lift, p.at[2] + n[2] * lift]
          this.vertex(raised, n, rgb(side > 0 ? p.colour : p.lining), p.weights)
        }
      }
      for (let i = 0; i < columns; i++) {
        for (let j = 0; j < rows; j++) {
          const a = first + i * (rows + 1) + j
          const b = a + rows + 1
          if (side > 0) this.made.triangles.push(a, b, b + 1, a, b + 1, a + 1)
          else this.made.triangles.push(a, b + 1, b, a, a + 1, b + 1)
        }
      }
    }
    return this
  }

  /** A belt of flat quads around the y axis: crowns and collars of metal. Heights repeat around the ring. */
  crown(centre: Vec3, radius: number, heights: readonly number[], colour: AnyColour, inside: AnyColour, bone: string): this {
    const corners = 20
    const point = (i: number, top: boolean, r: number): Vec3 => {
      const angle = (i / corners) * Math.PI * 2
      const height = top ? heights[i % heights.length] : 0
      const out = top ? r * 1.12 : r
      return [centre[0] + Math.sin(angle) * out, centre[1] + height + 0.05 * Math.cos(angle), centre[2] + Math.cos(angle) * out]
    }
    for (let i = 0; i < corners; i++) {
      const outer = [point(i, false, radius), point(i + 1, false, radius), point(i + 1, true, radius), point(i, true, radius)]
      const r = radius - 0.03
      const inner = [point(i, false, r), point(i + 1, false, r), point(i + 1, true, r), point(i, true, r)]
      this.triangle(outer[0], outer[1], outer[2], colour, bone).triangle(outer[0], outer[2], outer[3], colour, bone)
      this.triangle(inner[0], inner[2], inner[1], inside, bone).triangle(inner[0], inner[3], inner[2], inside, bone)
    }
    return this
  }
}

const minus = (a: Vec3, b: Vec3): Vec3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
const cross = (a: Vec3, b: Vec3): Vec3 => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]
