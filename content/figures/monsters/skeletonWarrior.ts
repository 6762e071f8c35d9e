/*
 * Builds an armed skeleton out of separate bones, with either a hood or a crown, ragged cape and
 * drawn skull face. The skull is shaped and hollowed first, because drawSkull later draws onto it.
 * The rig takes the default proportions, so the sculpted joints here have to agree with those, and
 * it must exist before the weapon, which is forged with the rig's `build`. Cape and hood tail are
 * bound to extra bones that are added to the rig by name.
 */
import type { Model } from '../figure'
import { CAPE_BONES } from '../hero/hero'
import { forge, type Gear, styleOf } from '../hero/weapons/weapons'
import { heroClips } from '../rig/clips/hero'
import { loose, skeleton } from '../rig/skeleton'
import { blend, MATERIAL, rising } from '../sculpt/colour'
import { clamp, ease, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import { ball, box, cone, ring, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** `main` bones, `light` hood and cape, `accent` the light in its eyes. */
interface SkeletonLook extends Colours {
  /**
   * Decides two things: the weapon layer and, through its style, the way of fighting.
   */
  gear: Gear
  crown?: boolean
}

export function skeletonWarrior({ main, light, accent = 0x7affa0, gear, crown }: SkeletonLook): Model {
  const shop = new Workshop()
  const bone = rising(main, 0.1, 1.7, 0.72)
  const skull = shop
    .sculpt({ melt: 0.07, contact: 0.55, gloss: 0.2 })
    .add(ball([0, 1.38, 0], [0.44, 0.4, 0.42]), bone, 'head')
    .add(ball([0, 1.14, 0.14], [0.24, 0.14, 0.26]), bone, 'head')
  for (const [, side] of SIDES) {
    skull.add(ball([0.22 * side, 1.19, 0.22], [0.13, 0.08, 0.12]), bone, 'head')
    // The sockets are real hollows, at the same x of 0.165 that drawSkull uses for the eyes. Move
    // one and the other has to follow.
    skull.carve(ball([0.165 * side, 1.28, 0.46], [0.1, 0.115, 0.12]), 0.04)
  }
  skull.carve(ball([0, 1.155, 0.46], [0.032, 0.045, 0.08]), 0.02)

  const spine: Vec3[] = [
    [0, 0.42, -0.02],
    [0, 0.62, -0.05],
    [0, 0.92, -0.02],
  ]
  const ribs = shop
    .sculpt({ melt: 0.02, triangles: 1500, cell: 0.026 })
    .add(tube(spine, [0.06, 0.05, 0.05], 4), bone, (_x, y) => ({ hips: ease(0.6, 0.5, y), chest: ease(0.5, 0.6, y) }))
    .add(ball([0, 0.44, 0], [0.18, 0.085, 0.13]), bone, 'hips')
    .add(cone([0, 0.84, 0.155], [0, 0.64, 0.17], 0.035, 0.03), bone, 'chest')
  // Height and radius of the three ribs; the middle one is the widest, which rounds the chest.
  for (const [y, size] of [
    [0.82, 0.19],
    [0.72, 0.205],
    [0.62, 0.175],
  ]) {
    ribs.add(ring([0, y, 0], size, 0.032, { turn: [10, 0, 0], flat: 0.8, tall: 1.15 }), bone, 'chest')
  }
  // Each piece follows a single bone, so nothing bends like flesh. The balls at elbow and knee sit
  // over the ends of the upper bones and keep the joints closed when they turn.
  for (const [n, side] of SIDES) {
    ribs
      .add(ball([0.21 * side, 0.83, 0], [0.085, 0.075, 0.085]), bone, `arm${n}`)
      .add(cone([0.2 * side, 0.81, 0], [0.33 * side, 0.69, 0], 0.042, 0.04), bone, `arm${n}`)
      .add(ball([0.335 * side, 0.685, 0], 0.055), bone, `fore${n}`)
      .add(cone([0.335 * side, 0.685, 0], [0.43 * side, 0.58, 0.02], 0.038, 0.042), bone, `fore${n}`)
      .add(ball([0.455 * side, 0.545, 0.03], [0.075, 0.08, 0.075]), bone, `hand${n}`)
      .add(cone([0.1 * side, 0.4, 0], [0.12 * side, 0.24, 0.01], 0.045, 0.042), bone, `leg${n}`)
      .add(ball([0.122 * side, 0.235, 0.015], 0.058), bone, `shin${n}`)
      .add(cone([0.122 * side, 0.23, 0.01], [0.128 * side, 0.09, 0], 0.042, 0.045), bone, `shin${n}`)
      .add(ball([0.13 * side, 0.055, 0.06], [0.085, 0.055, 0.13]), bone, `foot${n}`)
  }
  ribs.carve(box([0, -0.1, 0], [1, 0.1, 1], 0), 0.01)

  if (crown) wearCrown(shop)
  else wearHood(shop, light)
  wearRags(shop, light)
  drawSkull(shop, skull, accent)
  // The bone is added with a crown as well, though it is the tail of the hood that hangs on it.
  const hat = loose([0, 0.1, -0.25], 1200, 30, { weight: 0 })
  const rig = skeleton({}, [...CAPE_BONES, { name: 'hat1', parent: 'head', at: [0, 1.8, -0.3], spring: hat }])
  // Without a weapon there is no style to look up, so the clips fall back to 'brute'.
  return {
    rig,
    layers: { body: shop.layers, weapon: forge(gear, rig.build) },
    clips: heroClips(gear.weapon ? styleOf(gear.weapon) : 'brute'),
  }
}

function wearHood(shop: Workshop, colour: Colours['light']): void {
  const cloth = rising(colour, 1, 1.85, 0.55)
  const tail: Vec3[] = [
    [0, 1.7, -0.2],
    [0, 1.76, -0.46],
    [0, 1.6, -0.7],
  ]
  // The hood is a ball larger than the skull with its front cut away: the carving ball reaches
  // back to z -0.02 and leaves the face open. The tail passes from head to hat1 between z -0.4 and
  // -0.6, so the tip swings while the root stays on the head. The collar hangs on the chest and
  // does not turn with the head.
  shop
    .sculpt({ melt: 0.04, triangles: 1000 })
    .add(ball([0, 1.4, -0.06], [0.54, 0.5, 0.5]), cloth, 'head')
    .add(tube(tail, [0.28, 0.16, 0.02], 5), cloth, (_x, _y, z) => ({ head: ease(-0.6, -0.4, z), hat1: ease(-0.4, -0.6, z) }))
    .add(ball([0, 0.95, -0.03], [0.34, 0.12, 0.27]), cloth, 'chest', { melt: 0.08 })
    .carve(ball([0, 1.26, 0.5], [0.385, 0.38, 0.52]), 0.04)
}

function wearCrown(shop: Workshop): void {
  shop.plates({ gloss: 1 }).crown([0, 1.68, -0.02], 0.36, [0.3, 0.18, 0.09, 0.18], MATERIAL.gold, 0xc88020, 'head')
  const stones = shop.sculpt({ gloss: 1, triangles: 240, cell: 0.02 })
  // Five stones stand 72 degrees apart, starting at the front. The cosine lifts the front one to y
  // 2.04 and lowers those behind to about 1.95, so the circle slopes backwards.
  for (let i = 0; i < 5; i++) {
    const a = (i / 5) * Math.PI * 2
    stones.add(ball([Math.sin(a) * 0.4, 1.99 + 0.05 * Math.cos(a), Math.cos(a) * 0.4 - 0.02], 0.04), 0xb060ff, 'head')
  }
}

function wearRags(shop: Workshop, colour: Colours['light']): void {
  const cloth = rising(colour, 0.1, 0.9, 0.5)
  const lining = blend(colour, 0x100818, 0.6)
  // `u` runs across the cape and `v` down it, from y 0.9 to 0.24 at the hem.
  shop.plates().sheet(10, 8, (u, v) => {
    const x = (u - 0.5) * 2
    // Only the last tenth is torn. The sine moves the hem up and down by as much as 0.06 while the
    // cloth above keeps its shape.
    const torn = v > 0.9 ? 0.06 * Math.sin(u * 31) : 0
    const y = 0.9 - 0.66 * v + torn
    const width = 0.19 + 0.2 * v
    const around = x * 1.2
    // The cape curves around the back: at the top it lies 0.22 behind the centre in the middle and
    // about 0.12 at the sides. Growing with `v`, it also stands further off towards the hem.
    const back = 0.17 + 0.15 * v + 0.05 * Math.cos(around) - 0.1 * (1 - Math.cos(around))
    // The weights add up to one all the way down. At v 0.125 chest and cape1 have half each, from
    // 0.25 the chest lets go, and between 0.32 and 0.62 cape1 hands over to cape2. This pins the
    // top edge to the shoulders and leaves the hem loose.
    return {
      at: [width * Math.sin(around) * 1.25, y, 0.02 * Math.sin(x * 7) * v - back],
      colour: cloth(0, y),
      lining,
      weights: { chest: Math.max(0, 1 - v * 4), cape1: clamp(v * 4) * ease(0.62, 0.32, v), cape2: ease(0.32, 0.62, v) },
    }
  })
}

function drawSkull(shop: Workshop, skull: ReturnType<Workshop['sculpt']>, light: NonNullable<Colours['accent']>): void {
  const face = shop.drawing(skull)
  const [dark, seam] = [0x1c1024, 0x4a3038]
  for (const [, side] of SIDES) {
    const x = 0.165 * side
    const gleam = (dx: number, dy: number) => blend(light, 0xffffff, 0.75 * ease(0.055, 0, Math.hypot(dx, dy)))
    const arc: Vec2[] = [
      [x - 0.05, 1.26],
      [x, 1.3],
      [x + 0.05, 1.26],
    ]
    // The dark oval lines the socket and stays with the head. Gleam, hurt line and happy arc have
    // their own bones, so one can take the place of another without touching the skull.
    face
      .oval([x, 1.275], 0.098, 0.112, 0.003, dark, 'head', { rings: 3 })
      .oval([x, 1.27], 0.062, 0.07, 0.02, gleam, 'eyes')
      .stroke([[x - 0.05, 1.27] as const, [x + 0.05, 1.27] as const], 0.025, 0.02, light, 'hurt', 4)
      .stroke(arc, 0.025, 0.02, light, 'happy', 6)
  }
  face.oval([0, 1.155], 0.03, 0.038, 0.004, dark, 'head', { rings: 1 })
  // Five short upright seams cross the long line below, and together they read as two rows of
  // teeth.
  for (const x of [-0.12, -0.06, 0, 0.06, 0.12]) {
    face.stroke([[x, 1.09] as const, [x, 1.035] as const], 0.014, 0.006, seam, 'head', 3)
  }
  face.stroke([[-0.17, 1.068] as const, [0, 1.055] as const, [0.17, 1.068] as const], 0.014, 0.006, seam, 'head', 8)
}
