import type { Colour } from './colour'
import { clamp, ease, mix } from './math'
import { type Detail, type Layer, leader, type Mesh, type Vertex } from './mesh'
import { Sculpt } from './sculpt'

/** How far contact shadow looks along the normal, and how much each look counts. */
const LOOKS = [
  [0.03, 1],
  [0.07, 0.75],
  [0.13, 0.5625],
  [0.22, 0.421875],
] as const
const LOOKS_SUM = LOOKS.reduce((sum, [, weight]) => sum + weight, 0)

/** Deeper than this under another layer, a vertex cannot be seen. */
const HIDDEN = -0.008

/** Joins the layers of a figure into one mesh: drops what nobody sees and paints the contact shadow. */
export function assemble(layers: readonly Layer[], detail: Detail, onGround = true): Mesh {
  const sculpts = layers.filter(layer => layer instanceof Sculpt)
  const shading = sculpts.filter(s => s.shades)
  const out: Mesh = { vertices: [], triangles: [] }
  for (const layer of layers) {
    const { vertices, triangles } = layer.mesh(detail)
    const covers = layer.trim ? sculpts.filter(s => s !== layer && s.covers) : []
    const hidden = vertices.map(v => isHidden(v, covers))
    const place = new Map<number, number>()
    for (let t = 0; t < triangles.length; t += 3) {
      const corners = triangles.slice(t, t + 3)
      if (corners.every(i => hidden[i])) continue
      for (const i of corners) {
        let at = place.get(i)
        if (at === undefined) {
          const colour = shaded(vertices[i], shading, layer.contact, onGround)
          at = out.vertices.push({ ...vertices[i], colour }) - 1
          place.set(i, at)
        }
        out.triangles.push(at)
      }
    }
  }
  return out
}

/** Only layers on the same bone may hide a vertex: others move away and would show a hole. */
function isHidden({ position: [x, y, z], weights }: Vertex, covers: Sculpt[]): boolean {
  const [bone, share] = leader(weights)
  return share > 0.8 && covers.some(s => s.distance(x, y, z) < HIDDEN && s.boneAt(x, y, z) === bone)
}

function shaded({ position, normal, colour, glow }: Vertex, shading: Sculpt[], contact: number, onGround: boolean): Colour {
  if (glow >= 0.5) return colour
  let blocked = 0
  for (const [far, weight] of LOOKS) {
    const [x, y, z] = position.map((p, k) => p + normal[k] * far)
    let open: number = far
    for (const s of shading) open = Math.min(open, s.distance(x, y, z))
    blocked += weight * clamp((far - open) / far)
  }
  const dark = clamp((blocked / LOOKS_SUM) * contact)
  const shade = dark * dark * 0.5 + dark * 0.5
  const earth = onGround ? ease(0.5, 0, position[1]) * 0.16 : 0
  return [
    colour[0] * mix(1, 0.5, shade) * (1 - earth),
    colour[1] * mix(1, 0.4, shade) * (1 - earth * 1.1),
    colour[2] * mix(1, 0.55, shade) * (1 - earth * 0.7),
  ]
}
