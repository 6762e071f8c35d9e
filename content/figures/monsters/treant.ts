/*
 * Builds the model of a walking tree: a trunk with legs, branching arms and roots for toes, a
 * crown of leaf balls with fruit, and a face of its own instead of the one heroes share. `treant`
 * grows the trunk first, since `carveFace` needs that sculpt as the ground to draw on. Paints are
 * functions of place and surface direction, and bindings are functions that share a point out
 * among bones. The limits in those bindings lie close to the joints in the measures, so change
 * both together.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { loose, skeleton } from '../rig/skeleton'
import { blend, type Paint } from '../sculpt/colour'
import { ease, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Sculpt } from '../sculpt/sculpt'
import { ball, box, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** Places and sizes of the balls of leaves. */
const LEAVES = [
  [0, 1.58, -0.04, 0.48],
  [0.46, 1.4, 0.02, 0.3],
  [-0.46, 1.4, 0.02, 0.3],
  [0.26, 1.44, 0.3, 0.25],
  [-0.24, 1.46, 0.3, 0.25],
  [0, 1.42, -0.34, 0.34],
  [0.3, 1.8, -0.04, 0.28],
  [-0.26, 1.84, -0.06, 0.28],
  [0.04, 1.94, 0.05, 0.24],
  [0.5, 1.3, -0.2, 0.22],
  [-0.5, 1.3, -0.2, 0.22],
]

const FRUIT: Vec3[] = [
  [0.4, 1.42, 0.46],
  [-0.28, 1.66, 0.4],
  [0.12, 1.82, 0.33],
  [-0.56, 1.46, 0.28],
  [0.42, 1.8, 0.22],
]

/** `main` bark, `light` leaves, `accent` fruit. */
export function treant({ main, light, accent = 0xff5a4a, eyes = 0xffd84a }: Colours): Model {
  const shop = new Workshop()
  const deep = blend(main, 0x301830, 0.38)
  const pale = blend(main, 0xffd8a0, 0.22)
  const bark: Paint = (x, y, z) => {
    // Eleven grooves run round the trunk, and the height shifts them so that they wander. The
    // factor must stay a whole number: the angle jumps by a full turn behind the trunk, and only
    // whole waves meet there without a seam. The last step brings the sine from -1..1 to 0..1.
    const groove = Math.sin(Math.atan2(x, z) * 11 + Math.sin(y * 7) * 1.5) * 0.5 + 0.5
    return blend(deep, pale, ease(0, 1.5, y) * 0.75 + groove * 0.28)
  }
  const trunk = growTrunk(shop, bark)

  const shade = blend(light, 0x103050, 0.42)
  const sun = blend(light, 0xf4ff90, 0.34)
  const leaf: Paint = (_x, y, _z, _nx, ny) => blend(shade, sun, ease(1.15, 2, y) * 0.7 + ny * 0.25)
  const crown = shop.sculpt({ melt: 0.03, triangles: 1500, cell: 0.038 })
  for (const [x, y, z, size] of LEAVES) {
    // Low leaves hold to the head and high ones to the sprung `hat1`, with a gradual change from
    // 1.35 to 1.75, so the crown sways without tearing off the trunk.
    crown.add(ball([x, y, z], [size, size * 0.86, size]), leaf, (_x, h) => ({
      head: ease(1.75, 1.35, h),
      hat1: ease(1.35, 1.75, h),
    }))
  }
  for (const [n, side] of SIDES) crown.add(ball([0.4 * side, 0.98, -0.04], [0.19, 0.14, 0.18]), leaf, `arm${n}`)
  const fruit = shop.sculpt({ melt: 0.005, triangles: 420, gloss: 1, cell: 0.026 })
  for (const at of FRUIT) fruit.add(ball(at, 0.075), accent, 'hat1')
  carveFace(shop, trunk, eyes)

  const measures = {
    hip: 0.36,
    legX: 0.2,
    knee: 0.21,
    ankle: 0.07,
    chest: 0.52,
    shoulder: [0.36, 0.86, 0],
    elbow: [0.62, 0.74, 0.04],
    wrist: [0.8, 0.56, 0.1],
    neck: 0.74,
    eyes: 0.94,
    face: 0.4,
    reach: 1.3,
  } as const
  const sway = loose([0, 0.4, 0], 200, 6, { weight: 0 })
  return {
    rig: skeleton(measures, [{ name: 'hat1', parent: 'head', at: [0, 1.3, 0], spring: sway }]),
    layers: { body: shop.layers },
    clips: heroClips('brute', { left: [0.56, 0.58, 0.16], right: [-0.56, 0.58, 0.18], yaw: 32 }),
  }
}

function growTrunk(shop: Workshop, bark: Paint): Sculpt {
  const stem: Vec3[] = [
    [0, 0.34, 0],
    [0, 0.66, 0],
    [0, 1, -0.01],
    [0, 1.32, -0.02],
  ]
  const nose: Vec3[] = [
    [0, 0.9, 0.34],
    [0, 0.84, 0.5],
  ]
  const brow: Vec3[] = [
    [-0.28, 1.16, 0.24],
    [0, 1.07, 0.39],
    [0.28, 1.16, 0.24],
  ]
  // The chest's share is a rise times a fall, which makes it a narrow belt round 0.48 between hips
  // and head.
  const trunk = shop
    .sculpt({ melt: 0.07, triangles: 1300, contact: 0.7 })
    .add(tube(stem, [0.37, 0.37, 0.4, 0.3], 8), bark, (_x, y) => ({
      hips: ease(0.5, 0.34, y),
      chest: ease(0.34, 0.5, y) * ease(0.6, 0.46, y),
      head: ease(0.46, 0.6, y),
    }))
    .add(tube(nose, [0.08, 0.07], 3), bark, 'head', { melt: 0.04 })
    .add(tube(brow, [0.06, 0.07, 0.06], 5), bark, 'head', { melt: 0.04 })
  for (const [n, side] of SIDES) {
    // Mirrors a point to the other side, so each limb is written once.
    const at = (x: number, y: number, z: number): Vec3 => [x * side, y, z]
    trunk.add(tube([at(0.16, 0.42, 0), at(0.19, 0.22, 0.02), at(0.22, 0.08, 0.06)], [0.15, 0.13, 0.12], 4), bark, (_x, y) => ({
      [`leg${n}`]: ease(0.2, 0.34, y),
      [`shin${n}`]: ease(0.34, 0.2, y),
    }))
    for (const [dx, dz] of [
      [0.12, 0.14],
      [-0.04, 0.2],
      [0.16, -0.1],
    ]) {
      trunk.add(tube([at(0.22, 0.09, 0.05), at(0.22 + dx, 0.04, 0.05 + dz)], [0.09, 0.025], 3), bark, `foot${n}`, { melt: 0.04 })
    }
    const branch = [at(0.28, 0.88, 0), at(0.5, 0.86, 0.02), at(0.64, 0.72, 0.05), at(0.8, 0.56, 0.1)]
    // The distance from the middle serves both arms. Shoulder and elbow bend inside the blends:
    // the shoulder at 0.36 is halfway between 0.3 and 0.42, the elbow at 0.62 lies between 0.58
    // and 0.68. The hand at 0.8 belongs wholly to the forearm.
    trunk.add(tube(branch, [0.13, 0.115, 0.105, 0.13], 7), bark, x => {
      const out = Math.abs(x)
      return {
        chest: ease(0.42, 0.3, out),
        [`arm${n}`]: ease(0.3, 0.42, out) * ease(0.68, 0.58, out),
        [`fore${n}`]: ease(0.58, 0.68, out),
      }
    })
    for (const [dx, dy, dz] of [
      [0.1, -0.12, 0.06],
      [0, -0.16, 0.05],
      [-0.09, -0.13, 0.08],
      [0.08, -0.02, 0.14],
    ]) {
      const twig = tube([at(0.8, 0.56, 0.1), at(0.8 + dx * 1.2, 0.54 + dy * 1.2, 0.1 + dz * 1.3)], [0.07, 0.02], 3)
      trunk.add(twig, bark, `fore${n}`, { melt: 0.03 })
    }
  }
  // Cuts the feet flat at height 0; the legs end at 0.08 with a radius of 0.12 and would reach
  // below it.
  return trunk.carve(box([0, -0.1, 0], [3, 0.1, 3], 0), 0.01)
}

function carveFace(shop: Workshop, trunk: Sculpt, light: NonNullable<Colours['eyes']>): void {
  const face = shop.drawing(trunk)
  const hollow = 0x24121c
  const { sin, cos } = Math
  for (const [, side] of SIDES) {
    const x = 0.16 * side
    const gleam = (dx: number, dy: number) => blend(light, 0xffffff, 0.75 * ease(0.06, 0, Math.hypot(dx, dy - 0.01)))
    const arc: Vec2[] = [
      [x - 0.06, 0.94],
      [x, 0.98],
      [x + 0.06, 0.94],
    ]
    // Three versions of the eye share one place: the open one on `eyes`, a flat line on `hurt` and
    // an arc on `happy`. The dark hollow belongs to the head and so stays behind each of them.
    face
      .oval([x, 0.95], 0.115, 0.105, 0.006, hollow, 'head', { turn: -12 * side, rings: 3 })
      .oval([x, 0.95], 0.07, 0.074, 0.014, gleam, 'eyes', { rings: 3 })
      .oval([x - 0.005 * side, 0.945], 0.026, 0.034, 0.02, 0x6a2a10, 'eyes', { rings: 1 })
      .stroke([[x - 0.06, 0.95] as const, [x + 0.06, 0.95] as const], 0.026, 0.014, light, 'hurt', 4)
      .stroke(arc, 0.026, 0.014, light, 'happy', 6)
  }
  // The upper lip rises only 0.03 and the lower one drops 0.085, so the mouth spans 0.615 to 0.73
  // and hangs open.
  face.shape([0, 0.7], a => [cos(a) * 0.17, (sin(a) > 0 ? 0.03 : 0.085) * sin(a)], 0.006, hollow, 'head', 22)
  for (const [, side] of SIDES) {
    const tooth: Vec2[] = [
      [0.07 * side, 0.722],
      [0.075 * side, 0.675],
    ]
    // Each tooth narrows from 0.056 at the lip to 0.006 at its tip.
    face.stroke(tooth, t => 0.05 * (1 - t) + 0.006, 0.016, 0xffe8c0, 'head', 3)
  }
}
