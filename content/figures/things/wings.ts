import type { Model } from '../figure'
import { Workshop } from '../monsters/workshop'
import type { Motion } from '../rig/bake'
import { angles, type Puppet, WING_MOUNT } from '../rig/puppet'
import { type Bone, joints } from '../rig/skeleton'
import { type AnyColour, blend, MATERIAL, type Paint } from '../sculpt/colour'
import { curve, DEGREE, ease, mix, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Follow, Weights } from '../sculpt/mesh'
import { ball, cone, tube } from '../sculpt/solids'

/** The look of wings, which hang between the shoulder blades of their wearer. */
interface WingsLook {
  wing: 'feather' | 'butterfly' | 'skin' | 'crystal' | 'leaf'
  main: AnyColour
  light: AnyColour
  accent: AnyColour
}

/** Half the thickness of a feather or leaf. The rim of a thinner one falls between the cells of its sculpt and frays. */
const FEATHER_DEPTH = 0.048

const follow: Follow = x => bySpan(Math.abs(x), x > 0 ? 'L' : 'R')
const bySpan = (out: number, n: string): Weights => ({ [`wing${n}`]: ease(0.88, 0.56, out), [`tip${n}`]: ease(0.56, 0.88, out) })

export function wings(look: WingsLook): Model {
  const shop = new Workshop()
  KINDS[look.wing](shop, look)
  const bones: Bone[] = [
    { name: 'wings', parent: null, at: [0, 0, 0] },
    ...SIDES.flatMap(([n, side]): Bone[] => [
      { name: `wing${n}`, parent: 'wings', at: [0.08 * side, 0.04, -0.05] },
      { name: `tip${n}`, parent: `wing${n}`, at: [0.72 * side, 0.56, -0.14] },
    ]),
  ]
  return {
    rig: joints(...bones),
    layers: { body: shop.layers },
    clips: [beat('stand', 1.2, 1), beat('run', 0.6, 1.4), beat('show', 0.8, 2)],
    grounded: false,
  }
}

const beat = (name: string, seconds: number, strength: number): Motion => ({
  name,
  length: seconds,
  move(puppet: Puppet, _seconds, turn) {
    puppet.joint('wings').rotation.copy(WING_MOUNT).invert()
    for (const [n, side] of SIDES) {
      const root = Math.sin(turn) * 12 * strength
      const tip = Math.sin(turn - 0.9) * 14 * strength
      puppet.joint(`wing${n}`).rotation.copy(angles(0, side * root * 1.1, side * root))
      puppet.joint(`tip${n}`).rotation.copy(angles(0, side * tip * 1.1, side * tip))
    }
  },
})

/** A closed line through all points, without corners. */
const rounded = (points: readonly Vec2[], parts: number): Vec2[] => {
  const n = points.length
  const twice = [points[n - 1], ...points, points[0], points[1]]
  return Array.from({ length: parts }, (_, i) => curve(twice, (1 + (i / parts) * n) / (n + 2)) as unknown as Vec2)
}

const KINDS: Record<WingsLook['wing'], (shop: Workshop, look: WingsLook) => void> = {
  /** Three rows of feathers under a golden bow. */
  feather(shop, { main, light, accent }) {
    for (const [count, long, wide, up, colour, z] of [
      [9, 0.62, 0.095, 0, main, -0.1],
      [7, 0.42, 0.085, 0.02, blend(main, light, 0.35), -0.07],
      [5, 0.26, 0.075, 0.04, light, -0.04],
    ] as [number, number, number, number, AnyColour, number][]) {
      for (const [, side] of SIDES) {
        const row = shop.sculpt({ melt: 0.012, cell: 0.02, triangles: count * 110, contact: 0.6, gloss: 0.2 })
        const feather: Paint = (_x, y) => blend(blend(colour, 0x8070c0, 0.3), colour, ease(-0.5, 0.5, y))
        for (let i = 0; i < count; i++) {
          const t = i / (count - 1)
          const angle = 112 * t - 100
          const half = long * (0.62 + 0.5 * t) * 0.7
          const x = (0.1 + 0.52 * t) * 1.4 + Math.cos(angle * DEGREE) * half
          const y = (0.06 + 0.46 * Math.sin(t * 1.5) + up) * 1.4 + Math.sin(angle * DEGREE) * half
          const at: Vec3 = [x * side, y, z - 0.1 * t - 0.004 * i]
          row.add(ball(at, [half * 1.08, wide * 1.4, FEATHER_DEPTH], [0, 0, angle * side]), feather, follow)
        }
      }
    }
    bow(shop, accent, [0.06, 0.08, 0.07, 0.035])
  },

  butterfly(shop, { main, light, accent }) {
    const dark = blend(main, 0x180828, 0.6)
    const upper: Vec2[] = [
      [0.04, 0.06],
      [0.26, 0.02],
      [0.72, 0.1],
      [1.02, 0.42],
      [1.08, 0.84],
      [0.82, 0.96],
      [0.4, 0.66],
    ]
    const lower: Vec2[] = [
      [0.04, 0],
      [0.14, -0.26],
      [0.34, -0.58],
      [0.56, -0.62],
      [0.74, -0.36],
      [0.62, -0.08],
      [0.3, -0.02],
    ]
    // One sculpt for each colour: within one, borders blur.
    const layer = (triangles: number) => shop.sculpt({ triangles, cell: 0.022, line: 0, melt: 0.004 })
    const [pearls, rims, spots] = [layer(700), layer(300), layer(300)]
    for (const [n, side] of SIDES) {
      const bone = `wing${n}`
      const place = ([x, y, z]: Vec3): Vec3 => [x, y, z - 0.06 - Math.abs(x) * 0.16]
      const dot = (on: typeof spots, x: number, y: number, size: number, out: number, colour: AnyColour) =>
        on.add(ball(place([x * side, y, 0]), [size, size, out]), colour, bone)
      for (const [shape, colour, centre] of [
        [upper, main, [0.62, 0.52]],
        [lower, light, [0.42, -0.3]],
      ] as const) {
        const edge = rounded(shape, 30)
        /** The outline, drawn in towards the middle. */
        const shrunk = (by: number) => {
          const outline = edge.map(([x, y]): Vec2 => [mix(x, centre[0], by) * side, mix(y, centre[1], by)])
          return side < 0 ? outline.reverse() : outline
        }
        const middle: Vec2 = [centre[0] * side, centre[1]]
        const plate = { place, bone, centre: middle }
        shop
          .plates({ gloss: 0.5 })
          .plate({ ...plate, outline: shrunk(0), ridge: 0.15, thickness: 0.016, colour: dark, ridgeColour: colour })
        const inner = { colour: blend(colour, accent, 0.32), ridgeColour: blend(colour, accent, 0.55) }
        shop.plates({ gloss: 0.5, line: 0 }).plate({ ...plate, ...inner, outline: shrunk(0.48), ridge: 0.3, thickness: 0.024 })
        // Pearls along the outer rim.
        for (const [x, y] of edge.filter((_, k) => k % 2 === 0))
          if (x > 0.5) dot(pearls, mix(x, centre[0], 0.075), mix(y, centre[1], 0.075), 0.026, 0.024, 0xffffff)
      }
      dot(rims, 0.76, 0.68, 0.1, 0.034, dark)
      dot(spots, 0.765, 0.69, 0.068, 0.046, accent)
      // These stand out further, since they lie on the raised middle.
      dot(rims, 0.46, -0.34, 0.078, 0.05, dark)
      dot(spots, 0.465, -0.33, 0.05, 0.062, accent)
    }
  },

  skin(shop, { main, light, accent }) {
    const arm: Vec2[] = [
      [0.05, 0.02],
      [0.42, 0.56],
      [1.02, 0.72],
    ]
    const tips: Vec2[] = [
      [1.02, 0.72],
      [1.22, 0.14],
      [0.92, -0.26],
      [0.5, -0.32],
      [0.12, -0.22],
    ]
    for (const [n, side] of SIDES) {
      const place = (x: number, y: number): Vec3 => [x * side, y, -0.06 - x * 0.16]
      const line = (points: Vec2[], share: number): Vec2 => {
        const at = share * (points.length - 1)
        const i = Math.min(points.length - 2, Math.floor(at))
        const t = at - i
        return [points[i][0] + (points[i + 1][0] - points[i][0]) * t, points[i][1] + (points[i + 1][1] - points[i][1]) * t]
      }
      shop.plates().sheet(
        14,
        3,
        (u, v) => {
          const [ax, ay] = line(arm, u)
          const [bx, by] = line(tips, 1 - u)
          const scallop = 0.1 * Math.sin((((1 - u) * 4) % 1) * Math.PI)
          const [x, y] = [ax + (bx - ax) * v, ay + (by + scallop - ay) * v]
          return {
            at: place(x, y),
            colour: blend(light, main, v * 0.6),
            lining: blend(light, main, 0.4 + v * 0.3),
            weights: bySpan(x, n),
          }
        },
        0.01,
      )
      const fingers = shop.sculpt({ triangles: 700, melt: 0.012, cell: 0.026 })
      fingers.add(tube([place(0.02, 0), place(...arm[1]), place(...arm[2])], [0.07, 0.06, 0.03], 8), main, follow)
      for (const tip of tips.slice(1, 4)) {
        const middle = place((0.46 + tip[0]) / 2 + 0.06, (0.56 + tip[1]) / 2 + 0.04)
        fingers.add(tube([place(0.46, 0.57), middle, place(...tip)], [0.036, 0.03, 0.01], 6), main, follow)
      }
      const claw = cone(place(0.42, 0.56), [0.4 * side, 0.76, -0.08], 0.05, 0.008)
      fingers.add(claw, accent, follow)
    }
  },

  crystal(shop, { main, light, accent }) {
    for (const [n, side] of SIDES) {
      for (const [angle, long, wide, from] of [
        [62, 1.02, 0.13, 0.2],
        [40, 1.12, 0.15, 0.24],
        [17, 1, 0.14, 0.24],
        [-8, 0.8, 0.12, 0.2],
        [-34, 0.58, 0.1, 0.16],
      ]) {
        const [s, c] = [Math.sin(angle * DEGREE), Math.cos(angle * DEGREE)]
        const shard: Vec2[] = [
          [0, -wide * 0.5],
          [long * 0.62, -wide],
          [long, 0],
          [long * 0.62, wide],
          [0, wide * 0.5],
        ]
        const outline = side > 0 ? shard : [...shard].reverse()
        shop.plates({ gloss: 1, glow: 0.25 }).plate({
          outline,
          ridge: 0.5,
          thickness: 0.045,
          colour: main,
          ridgeColour: light,
          bone: `${angle > 10 ? 'tip' : 'wing'}${n}`,
          place: ([x, y, z]) => [(from + x * c - y * s) * side, 0.08 + x * s + y * c, z - 0.08 - x * 0.12],
        })
      }
      shop.sculpt({ triangles: 200, gloss: 1 }).add(ball([0.17 * side, 0.1, -0.07], 0.09), accent, `wing${n}`)
    }
  },

  leaf(shop, { main, light, accent }) {
    for (const [, side] of SIDES) {
      const leaves = shop.sculpt({ melt: 0.014, triangles: 1400, cell: 0.022, contact: 0.7 })
      for (const [x, y, angle, long] of [
        [0.36, 0.3, 52, 0.34],
        [0.62, 0.56, 38, 0.38],
        [0.94, 0.72, 18, 0.36],
        [0.5, 0.12, 8, 0.34],
        [0.84, 0.32, -6, 0.36],
        [0.66, 0.34, 16, 0.26],
        [0.4, -0.12, -34, 0.32],
        [0.7, 0, -30, 0.32],
      ]) {
        const at: Vec3 = [x * side, y, -0.08 - x * 0.15 + (angle % 5) * 0.006]
        const vein: Paint = (_x, h) => blend(main, light, ease(-0.2, 0.9, h))
        leaves.add(ball(at, [long, long * 0.42, FEATHER_DEPTH], [0, 0, angle * side]), vein, follow)
      }
      const berries = shop.sculpt({ triangles: 260, gloss: 0.8, cell: 0.024 })
      for (const [x, y] of [
        [0.32, 0.08],
        [0.42, 0.2],
        [0.58, 0.3],
      ]) {
        berries.add(ball([x * side, y, -0.02 - x * 0.14], 0.055), accent, follow)
      }
    }
    bow(shop, MATERIAL.wood, [0.05, 0.05, 0.04, 0.015])
  },
}

/** The front edge that holds a wing. */
function bow(shop: Workshop, colour: AnyColour, radii: number[]): void {
  const edge = shop.sculpt({ melt: 0.03, triangles: 360, gloss: 0.8 })
  for (const [, side] of SIDES) {
    const points: Vec3[] = [
      [0.03 * side, 0, -0.02],
      [0.31 * side, 0.34, -0.08],
      [0.64 * side, 0.7, -0.15],
      [0.98 * side, 0.78, -0.22],
    ]
    edge.add(tube(points, radii, 8), colour, follow)
  }
}
