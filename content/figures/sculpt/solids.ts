// Solids as distance functions: below 0 inside, 0 on the surface. They run millions of times, so they make no arrays.
import { clamp, curve, length, mix, type Rotation, rotation, UPRIGHT, type Vec3 } from './math'

export interface Solid {
  distance(x: number, y: number, z: number): number
  /** A ball around the solid; what lies far outside it needs no exact distance. */
  centre: Vec3
  radius: number
  /** A tighter box, for long shapes. */
  box?: readonly [low: Vec3, high: Vec3]
}

const turned = (degrees?: Vec3): Rotation => (degrees ? rotation(...degrees) : UPRIGHT)

/** Ellipsoid; one number makes a ball. */
export function ball(centre: Vec3, size: number | Vec3, turn?: Vec3): Solid {
  const [a, b, c] = typeof size === 'number' ? [size, size, size] : size
  const m = turned(turn)
  const [cx, cy, cz] = centre
  const least = Math.min(a, b, c)
  return {
    centre,
    radius: Math.max(a, b, c),
    distance(px, py, pz) {
      const x = px - cx
      const y = py - cy
      const z = pz - cz
      const u = (m[0] * x + m[3] * y + m[6] * z) / a
      const v = (m[1] * x + m[4] * y + m[7] * z) / b
      const w = (m[2] * x + m[5] * y + m[8] * z) / c
      const near = length(u, v, w)
      const slope = length(u / a, v / b, w / c)
      return slope < 1e-6 ? -least : (near * (near - 1)) / slope
    },
  }
}

/** A cone with round ends. */
export function cone(a: Vec3, b: Vec3, radiusA: number, radiusB: number): Solid {
  const [dx, dy, dz] = [b[0] - a[0], b[1] - a[1], b[2] - a[2]]
  const l2 = dx * dx + dy * dy + dz * dz
  const rr = radiusA - radiusB
  const a2 = l2 - rr * rr
  const il2 = 1 / (l2 || 1e-9)
  return {
    centre: [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2, (a[2] + b[2]) / 2],
    radius: Math.sqrt(l2) / 2 + Math.max(radiusA, radiusB),
    distance(x, y, z) {
      const px = x - a[0]
      const py = y - a[1]
      const pz = z - a[2]
      if (a2 <= 0) return Math.min(length(px, py, pz) - radiusA, length(x - b[0], y - b[1], z - b[2]) - radiusB)
      const along = px * dx + py * dy + pz * dz
      const beyond = along - l2
      const vx = px * l2 - dx * along
      const vy = py * l2 - dy * along
      const vz = pz * l2 - dz * along
      const x2 = vx * vx + vy * vy + vz * vz
      const y2 = along * along * l2
      const z2 = beyond * beyond * l2
      const k = Math.sign(rr) * rr * rr * x2
      if (Math.sign(beyond) * a2 * z2 > k) return Math.sqrt(x2 + z2) * il2 - radiusB
      if (Math.sign(along) * a2 * y2 < k) return Math.sqrt(x2 + y2) * il2 - radiusA
      return (Math.sqrt(x2 * a2 * il2) + along * rr) * il2 - radiusA
    },
  }
}

/** A bent tube through points; its radii are spread evenly over its length. */
export function tube(points: readonly Vec3[], radii: readonly number[], parts = 6): Solid {
  const radiusAt = radii.map(r => [r])
  const joints = Array.from({ length: parts + 1 }, (_, i) => ({
    at: curve(points, i / parts) as unknown as Vec3,
    radius: Math.max(0.003, curve(radiusAt, i / parts)[0]),
  }))
  const cones = joints.slice(1).map((joint, i) => cone(joints[i].at, joint.at, joints[i].radius, joint.radius))
  const edge = (sign: number) =>
    [0, 1, 2].map(k => sign * Math.max(...joints.map(j => sign * j.at[k] + j.radius))) as unknown as Vec3
  const [low, high] = [edge(-1), edge(1)]
  return {
    centre: [(low[0] + high[0]) / 2, (low[1] + high[1]) / 2, (low[2] + high[2]) / 2],
    radius: length(high[0] - low[0], high[1] - low[1], high[2] - low[2]) / 2,
    box: [low, high],
    distance(x, y, z) {
      let nearest = 1e3
      for (const part of cones) {
        const c = part.centre
        const dx = x - c[0]
        const dy = y - c[1]
        const dz = z - c[2]
        const reach = nearest + part.radius
        if (reach > 0 && dx * dx + dy * dy + dz * dz > reach * reach) continue
        const d = part.distance(x, y, z)
        if (d < nearest) nearest = d
      }
      return nearest
    },
  }
}

/** Box by its half sizes, with rounded edges. */
export function box(centre: Vec3, half: Vec3, round = 0.02, turn?: Vec3): Solid {
  const m = turned(turn)
  const [hx, hy, hz] = half.map(h => Math.max(0.001, h - round))
  return {
    centre,
    radius: length(hx, hy, hz) + round,
    distance(px, py, pz) {
      const x = px - centre[0]
      const y = py - centre[1]
      const z = pz - centre[2]
      const u = Math.abs(m[0] * x + m[3] * y + m[6] * z) - hx
      const v = Math.abs(m[1] * x + m[4] * y + m[7] * z) - hy
      const w = Math.abs(m[2] * x + m[5] * y + m[8] * z) - hz
      return length(Math.max(u, 0), Math.max(v, 0), Math.max(w, 0)) + Math.min(0, Math.max(u, v, w)) - round
    },
  }
}

interface DrumOptions {
  round?: number
  turn?: Vec3
  /** Depth as a share of the width. */
  flat?: number
}

/** A cone with flat ends, standing on y: half height, radius below and above. */
export function drum(centre: Vec3, halfHeight: number, below: number, above: number, o: DrumOptions = {}): Solid {
  const { round = 0.02, flat = 1 } = o
  const m = turned(o.turn)
  const h = halfHeight - round
  const r1 = Math.max(0.001, below - round)
  const r2 = Math.max(0.001, above - round)
  const slope = r2 - r1
  const side = slope * slope + 4 * h * h
  return {
    centre,
    radius: length(h + round, Math.max(r1, r2) + round, 0),
    distance(px, py, pz) {
      const x = px - centre[0]
      const y = py - centre[1]
      const z = pz - centre[2]
      const u = m[0] * x + m[3] * y + m[6] * z
      const v = m[1] * x + m[4] * y + m[7] * z
      const w = (m[2] * x + m[5] * y + m[8] * z) / flat
      const out = Math.sqrt(u * u + w * w)
      const ax = out - Math.min(out, v < 0 ? r1 : r2)
      const ay = Math.abs(v) - h
      const t = clamp(((r2 - out) * slope + (h - v) * 2 * h) / side)
      const bx = out - r2 + slope * t
      const by = v - h + 2 * h * t
      return (bx < 0 && ay < 0 ? -1 : 1) * Math.sqrt(Math.min(ax * ax + ay * ay, bx * bx + by * by)) - round
    },
  }
}

interface RingOptions {
  turn?: Vec3
  /** Depth as a share of the width. */
  flat?: number
  /** Height of the band as a share of its thickness. */
  tall?: number
}

/** A ring around the y axis. */
export function ring(centre: Vec3, size: number, thickness: number, o: RingOptions = {}): Solid {
  const { flat = 1, tall = 1 } = o
  const m = turned(o.turn)
  return {
    centre,
    radius: size * Math.max(1, flat) + thickness * Math.max(1, tall),
    distance(px, py, pz) {
      const x = px - centre[0]
      const y = py - centre[1]
      const z = pz - centre[2]
      const u = m[0] * x + m[3] * y + m[6] * z
      const v = (m[1] * x + m[4] * y + m[7] * z) / tall
      const w = (m[2] * x + m[5] * y + m[8] * z) / flat
      const out = Math.sqrt(u * u + w * w) - size
      return Math.sqrt(out * out + v * v) - thickness
    },
  }
}

/** A chiselled boulder: what lies below `faces` planes spread by the seed. */
export function boulder(centre: Vec3, size: number | Vec3, seed: number, faces = 13): Solid {
  const [a, b, c] = typeof size === 'number' ? [size, size, size] : size
  let state = seed * 7.13 + 1
  const chance = () => {
    state = Math.sin(state * 127.1 + 311.7) * 43758.5453
    state -= Math.floor(state)
    return state
  }
  const planes = Array.from({ length: faces }, (_, i) => {
    const y = 1 - (2 * (i + 0.5)) / faces
    const angle = i * 2.39996 + chance() * 0.5
    const out = Math.sqrt(1 - y * y)
    return [Math.cos(angle) * out, y, Math.sin(angle) * out, mix(0.8, 0.96, chance())]
  })
  const least = Math.min(a, b, c)
  return {
    centre,
    radius: Math.max(a, b, c) * 1.25,
    distance(x, y, z) {
      const u = (x - centre[0]) / a
      const v = (y - centre[1]) / b
      const w = (z - centre[2]) / c
      let deepest = -9
      for (const p of planes) {
        const d = u * p[0] + v * p[1] + w * p[2] - p[3]
        const edge = Math.max(0.09 - Math.abs(deepest - d), 0) / 0.09
        deepest = Math.max(deepest, d) + edge * edge * 0.0225
      }
      return deepest * least
    },
  }
}

/** All that lies outside a solid and above a height: carved away, it makes things fit under a hat. */
export function outside(solid: Solid, above: number): Solid {
  return {
    centre: [solid.centre[0], above + 1, solid.centre[2]],
    radius: 2.5,
    distance: (x, y, z) => Math.max(-solid.distance(x, y, z), above - y),
  }
}
