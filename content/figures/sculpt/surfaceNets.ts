import { mix, type Vec3 } from './math'

/** Samples of a distance function on a regular grid. */
export interface Grid {
  origin: Vec3
  cell: number
  size: readonly [number, number, number]
  values: Float32Array
}

const EDGES = [0, 1, 0, 2, 0, 4, 1, 3, 1, 5, 2, 3, 2, 6, 3, 7, 4, 5, 4, 6, 5, 7, 6, 7]

/** Meshes the surface where the samples change sign: one vertex for each cell that it crosses. */
export function surfaceNets({ origin, cell, size, values }: Grid): { positions: number[]; triangles: number[] } {
  const [nx, ny, nz] = size
  const step = [1, nx, nx * ny]
  const corner = Array.from({ length: 8 }, (_, k) => (k & 1) * step[0] + ((k >> 1) & 1) * step[1] + (k >> 2) * step[2])
  const vertexOf = new Int32Array(values.length).fill(-1)
  const positions: number[] = []
  const triangles: number[] = []

  for (let z = 0; z < nz - 1; z++) {
    for (let y = 0; y < ny - 1; y++) {
      for (let x = 0; x < nx - 1; x++) {
        const at = x + nx * (y + ny * z)
        let inside = 0
        for (let k = 0; k < 8; k++) if (values[at + corner[k]] < 0) inside |= 1 << k
        if (inside === 0 || inside === 255) continue
        let crossed = 0
        let sx = 0
        let sy = 0
        let sz = 0
        for (let e = 0; e < EDGES.length; e += 2) {
          const a = EDGES[e]
          const b = EDGES[e + 1]
          const va = values[at + corner[a]]
          const vb = values[at + corner[b]]
          if (va < 0 === vb < 0) continue
          const t = va / (va - vb)
          crossed++
          sx += mix(a & 1, b & 1, t)
          sy += mix((a >> 1) & 1, (b >> 1) & 1, t)
          sz += mix(a >> 2, b >> 2, t)
        }
        vertexOf[at] = positions.length / 3
        positions.push(
          origin[0] + (x + sx / crossed) * cell,
          origin[1] + (y + sy / crossed) * cell,
          origin[2] + (z + sz / crossed) * cell,
        )
      }
    }
  }

  for (let z = 1; z < nz - 1; z++) {
    for (let y = 1; y < ny - 1; y++) {
      for (let x = 1; x < nx - 1; x++) {
        const at = x + nx * (y + ny * z)
        const inside = values[at] < 0
        for (let axis = 0; axis < 3; axis++) {
          if (inside === values[at + step[axis]] < 0) continue
          const u = step[(axis + 1) % 3]
          const v = step[(axis + 2) % 3]
          const [a, b, c, d] = [vertexOf[at], vertexOf[at - u], vertexOf[at - u - v], vertexOf[at - v]]
          if (inside) triangles.push(a, b, c, a, c, d)
          else triangles.push(a, c, b, a, d, c)
        }
      }
    }
  }
  return { positions, triangles }
}
