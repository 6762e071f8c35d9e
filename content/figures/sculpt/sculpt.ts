/*
 * Builds one smooth mesh from solids that are joined or cut away as a distance field: negative
 * inside, 0 on the surface. `add` and `carve` fill an ordered list, which the other methods walk
 * from its start. `mesh` samples that field on a grid, lets `surfaceNets` find a rough surface,
 * settles each vertex with its colour and bone weights, then thins the triangles towards a target.
 * `distance`, `normal` and `boneAt` also answer other layers, for contact shadow, hiding and
 * drawings.
 */
import { MeshoptSimplifier } from 'meshoptimizer'
import { type Paint, rgb } from './colour'
import { clamp, length, type Vec3 } from './math'
import { type Detail, type Follow, type Layer, leader, type Mesh, type Vertex, type Weights, weightsAt } from './mesh'
import type { Solid } from './solids'
import { surfaceNets } from './surfaceNets'

// The simplifier is WebAssembly and loads asynchronously. Waiting here lets `mesh` stay
// synchronous, since importers run only once this is done.
await MeshoptSimplifier.ready

export interface SculptOptions {
  /** Grid size in units: smaller shows finer shapes and takes longer. */
  cell?: number
  /** Triangles to aim for at full detail. */
  triangles?: number
  /** How softly solids run into one another. */
  melt?: number
  /** How softly the colours of solids run into one another. Borders stay crisp only between sculpts. */
  colourBlur?: number
  gloss?: number
  /**
   * From 0.5 up, `assemble` leaves the colour without contact shadow.
   */
  glow?: number
  line?: number
  contact?: number
  /** Darkens what it touches. Arms must not: they leave when the figure moves. */
  shades?: boolean
  /** Loses the triangles that lie inside other sculpts. */
  trim?: boolean
  /** Makes other sculpts lose the triangles that lie inside this one. */
  covers?: boolean
}

interface Lump {
  solid: Solid
  paint: Paint
  follow: Follow
  /**
   * Acts between this lump and the result of those before it. Must be above 0, because the blend
   * divides by it.
   */
  melt: number
  gloss: number
  glow: number
  carve: boolean
}

export type LumpOptions = Partial<Pick<Lump, 'melt' | 'gloss' | 'glow'>>

/** Width over which one bone takes over from the next. It is larger than for colours, so that joints bend smoothly. */
const BONE_BLUR = 0.035

/** Solids that melt into each other, meshed as one smooth surface. */
export class Sculpt implements Layer {
  readonly contact: number
  readonly trim: boolean
  readonly shades: boolean
  readonly covers: boolean
  /**
   * Order matters: a carving lump cuts only what stands before it, so a solid added later can fill
   * the hole again.
   */
  private readonly lumps: Lump[] = []
  private readonly options: Required<Omit<SculptOptions, 'contact' | 'trim' | 'shades' | 'covers'>>

  constructor(o: SculptOptions = {}) {
    const { contact = 1, trim = true, shades = true, covers = true, ...rest } = o
    this.contact = contact
    this.trim = trim
    this.shades = shades
    this.covers = covers
    this.options = { cell: 0.03, triangles: 600, melt: 0.04, colourBlur: 0.006, gloss: 0, glow: 0, line: 1, ...rest }
  }

  add(solid: Solid, paint: Paint, follow: Follow, o: LumpOptions = {}): this {
    const { melt, gloss, glow } = this.options
    this.lumps.push({ solid, paint, follow, melt, gloss, glow, carve: false, ...o })
    return this
  }

  /** Takes the solid away from all that was added before. */
  carve(solid: Solid, melt = 0.03): this {
    // Paint and follow are mere fillers: `settle` and `boneAt` pass over carving lumps.
    this.lumps.push({ solid, paint: 0, follow: '', melt, gloss: 0, glow: 0, carve: true })
    return this
  }

  /**
   * Folds the lumps into one distance. Where two values differ by less than `melt`, a bridge of up
   * to melt / 4 fills the crease: with melt 0.04 and both solids 0.01 away, the result is 0.01 -
   * 0.01 = 0, so the surface runs there. With no lumps it stays at 1e3, far from everything.
   */
  distance(x: number, y: number, z: number, lumps = this.lumps): number {
    let d = 1e3
    for (const { solid, melt, carve } of lumps) {
      const c = solid.centre
      const away = length(x - c[0], y - c[1], z - c[2]) - solid.radius
      if (carve) {
        if (away > melt + 0.05 && -away < d - melt) continue
        // Carving keeps what lies outside the solid, hence the negated distance and the larger of
        // the two; the bridge is added, which rounds the rim.
        const e = -solid.distance(x, y, z)
        const soft = Math.max(melt - Math.abs(d - e), 0) / melt
        d = Math.max(d, e) + (soft * soft * melt) / 4
      } else {
        // The bounding sphere gives a cheap lower limit. If even that is more than `melt` beyond
        // `d`, the solid can change nothing.
        if (away - melt > d) continue
        const e = solid.distance(x, y, z)
        const soft = Math.max(melt - Math.abs(d - e), 0) / melt
        d = Math.min(d, e) - (soft * soft * melt) / 4
      }
    }
    return d
  }

  /** Direction in which the distance grows. */
  normal(x: number, y: number, z: number, step = 0.004, lumps = this.lumps): Vec3 {
    // Four samples at the corners of a tetrahedron give the gradient, where central differences
    // would take six. Where they cancel out, the result is a zero vector instead of NaN.
    const a = this.distance(x + step, y - step, z - step, lumps)
    const b = this.distance(x - step, y - step, z + step, lumps)
    const c = this.distance(x - step, y + step, z - step, lumps)
    const d = this.distance(x + step, y + step, z + step, lumps)
    const nx = a - b - c + d
    const ny = -a - b + c + d
    const nz = -a + b - c + d
    const l = length(nx, ny, nz) || 1
    return [nx / l, ny / l, nz / l]
  }

  /** The bone that the nearest solid follows; '' where several share it. */
  boneAt(x: number, y: number, z: number): string {
    // Compares the bare solids, without melting or carving; on a tie the earlier one wins.
    let nearest = 1e3
    let follow: Follow = ''
    for (const lump of this.lumps) {
      if (lump.carve) continue
      const d = lump.solid.distance(x, y, z)
      if (d < nearest) {
        nearest = d
        follow = lump.follow
      }
    }
    const [bone, share] = leader(weightsAt(follow, x, y, z))
    return share > 0.8 ? bone : ''
  }

  mesh(detail: Detail): Mesh {
    // Without lumps there are no bounds to sample.
    if (!this.lumps.length) return { vertices: [], triangles: [] }
    const cell = this.options.cell * detail.cell
    const { positions, triangles } = surfaceNets(this.sample(cell))
    const vertices: Vertex[] = []
    for (let i = 0; i < positions.length; i += 3) {
      vertices.push(this.settle(positions[i], positions[i + 1], positions[i + 2], cell))
    }
    return simplify(vertices, triangles, Math.round(this.options.triangles * detail.triangles))
  }

  private sample(cell: number) {
    const low = [1e3, 1e3, 1e3]
    const high = [-1e3, -1e3, -1e3]
    const extent = ({ box, centre, radius }: Solid, axis: number) =>
      box ? [box[0][axis], box[1][axis]] : [centre[axis] - radius, centre[axis] + radius]
    for (const { solid, carve } of this.lumps) {
      if (carve) continue
      for (let axis = 0; axis < 3; axis++) {
        const [from, to] = extent(solid, axis)
        // The margin leaves empty grid points around the figure, so that the surface closes before
        // the border.
        low[axis] = Math.min(low[axis], from - 0.02 - 2 * cell)
        high[axis] = Math.max(high[axis], to + 0.02 + 2 * cell)
      }
    }
    const size = low.map((v, axis) => Math.ceil((high[axis] - v) / cell) + 1) as [number, number, number]
    const [nx, ny] = size
    const values = new Float32Array(size[0] * size[1] * size[2]).fill(1e3)
    for (const { solid, melt, carve } of this.lumps) {
      // Each lump visits only its own box of points, widened by its melt and two cells. With melt
      // 0.04 and cell 0.03 that is 0.1 on each side.
      const reach = melt + 2 * cell
      const first = [0, 0, 0]
      const last = [0, 0, 0]
      for (let axis = 0; axis < 3; axis++) {
        const [from, to] = extent(solid, axis)
        first[axis] = Math.max(0, Math.floor((from - reach - low[axis]) / cell))
        last[axis] = Math.min(size[axis] - 1, Math.ceil((to + reach - low[axis]) / cell))
      }
      for (let z = first[2]; z <= last[2]; z++) {
        for (let y = first[1]; y <= last[1]; y++) {
          for (let x = first[0], at = x + nx * (y + ny * z); x <= last[0]; x++, at++) {
            const d = values[at]
            const e = solid.distance(low[0] + x * cell, low[1] + y * cell, low[2] + z * cell)
            // Must blend as `distance` does, because `settle` pulls the vertices onto that field.
            // Here `e` is not negated for carving, so the difference becomes d + e.
            const soft = Math.max(melt - Math.abs(carve ? d + e : d - e), 0) / melt
            const bridge = (soft * soft * melt) / 4
            values[at] = carve ? Math.max(d, -e) + bridge : Math.min(d, e) - bridge
          }
        }
      }
    }
    return { origin: low as unknown as Vec3, cell, size, values }
  }

  /** Moves a rough vertex onto the surface and works out how it looks and what it follows. */
  private settle(px: number, py: number, pz: number, cell: number): Vertex {
    let x = px
    let y = py
    let z = pz
    // Lumps further off are left out to save time. The 0.14 is tied to BONE_BLUR: a bone's pull
    // falls to the 0.02 cutoff at about 0.137, so a wider blur needs a larger number here.
    const near = this.lumps.filter(({ solid, melt }) => {
      const c = solid.centre
      return length(x - c[0], y - c[1], z - c[2]) - solid.radius < Math.max(melt, 0.14) + 0.06
    })
    // Each step covers 0.9 of the distance left, from 0.01 to 0.001 to 0.0001, and at most 0.9 of
    // a cell, so a vertex cannot jump far.
    for (let i = 0; i < 3; i++) {
      const n = this.normal(x, y, z, 0.004, near)
      const d = clamp(this.distance(x, y, z, near), -cell, cell) * 0.9
      x -= n[0] * d
      y -= n[1] * d
      z -= n[2] * d
    }
    const normal = this.normal(x, y, z, 0.004, near)
    const added = near.filter(lump => !lump.carve)
    const distances = added.map(lump => lump.solid.distance(x, y, z))
    const nearest = Math.min(...distances)
    const colour = [0, 0, 0]
    const weights: Weights = {}
    let gloss = 0
    let glow = 0
    let sum = 0
    added.forEach((lump, i) => {
      // The nearest solid has share 1, so `sum` is at least 1 for the divisions below. At a blur
      // of 0.006, a solid 0.006 further away gets 0.37, about 27% of the mixed colour.
      const share = Math.exp((nearest - distances[i]) / this.options.colourBlur)
      if (share > 0.01) {
        const { paint } = lump
        const tint = rgb(typeof paint === 'function' ? paint(x, y, z, normal[0], normal[1], normal[2]) : paint)
        for (let k = 0; k < 3; k++) colour[k] += tint[k] * share
        gloss += lump.gloss * share
        glow += lump.glow * share
        sum += share
      }
      const pull = Math.exp((nearest - distances[i]) / BONE_BLUR)
      if (pull > 0.02) {
        const shares = weightsAt(lump.follow, x, y, z)
        // Pulls are summed without scaling; `leader` divides by the total when it needs a share.
        for (const bone in shares) weights[bone] = (weights[bone] ?? 0) + shares[bone] * pull
      }
    })
    return {
      position: [x, y, z],
      normal,
      colour: [colour[0] / sum, colour[1] / sum, colour[2] / sum],
      weights,
      gloss: gloss / sum,
      glow: glow / sum,
      line: this.options.line,
    }
  }
}

/** Weight of normals and colours against positions in the simplifier. With more, it stops long before its target. */
const IMPORTANCE = [0.012, 0.012, 0.012, 0.05, 0.05, 0.05]

function simplify(vertices: Vertex[], triangles: number[], target: number): Mesh {
  const positions = new Float32Array(vertices.length * 3)
  const looks = new Float32Array(vertices.length * 6)
  vertices.forEach(({ position, normal, colour }, i) => {
    positions.set(position, i * 3)
    looks.set(normal, i * 6)
    looks.set(colour, i * 6 + 3)
  })
  const count = Math.min(triangles.length, target * 3)
  // Counts are in indices, three a triangle. The error limit of 0.02 is in figure units, so
  // thinning may stop above the target rather than bend the shape further.
  const [kept] = MeshoptSimplifier.simplifyWithAttributes(
    new Uint32Array(triangles),
    positions,
    3,
    looks,
    6,
    IMPORTANCE,
    null,
    count,
    0.02,
    ['ErrorAbsolute'],
  )
  // Old index to new: only vertices still in use are copied, once each, and triangles go on
  // sharing them.
  const place = new Map<number, number>()
  const out: Mesh = { vertices: [], triangles: [] }
  for (let t = 0; t < kept.length; t += 3) {
    const corners = [kept[t], kept[t + 1], kept[t + 2]]
    if (facesInwards(corners.map(i => vertices[i]))) corners.reverse()
    for (const i of corners) {
      let at = place.get(i)
      if (at === undefined) {
        at = out.vertices.length
        place.set(i, at)
        out.vertices.push(vertices[i])
      }
      out.triangles.push(at)
    }
  }
  return out
}

/** Whether a triangle faces inwards. Simplifying turns a few thin ones over. */
function facesInwards([a, b, c]: Vertex[]): boolean {
  const u = [0, 1, 2].map(k => b.position[k] - a.position[k])
  const v = [0, 1, 2].map(k => c.position[k] - a.position[k])
  const face = [u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0]]
  // The cross product follows the winding. For corners (0,0,0), (1,0,0), (0,1,0) it is +z: with
  // normals along +z the sum is 3, and with two corners swapped -3. A triangle without area gives
  // 0 and is left alone.
  return face.reduce((sum, f, k) => sum + f * (a.normal[k] + b.normal[k] + c.normal[k]), 0) < 0
}
