/*
 * Builds a floating ghost: a round veil that runs out into a swaying wisp, two short arms and a
 * lamp. Head, arms, lamp and face move as one, while two sprung bones carry the wisp. The rig goes
 * through withoutLimbs and the model is marked as not grounded, in keeping with a body that ends
 * above the floor and has no feet.
 */
import type { Model } from '../figure'
import { flyerClips } from '../rig/clips/flyer'
import { loose, skeleton, withoutLimbs } from '../rig/skeleton'
import { blend, type Paint } from '../sculpt/colour'
import { ease, SIDES, type Vec3 } from '../sculpt/math'
import type { Follow } from '../sculpt/mesh'
import { ball, cone, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** `main` veil, `light` its glow, `accent` the lamp that it carries. */
export function ghost({ main, light, accent = 0xffc850, eyes = 0x6a3ac0 }: Colours): Model {
  const shop = new Workshop()
  const veil: Paint = (_x, y) => blend(blend(main, 0x302070, 0.35), blend(light, 0xffffff, 0.3), ease(0.3, 1.4, y))
  // From top to bottom the hold passes from head to tail1 to tail2. The fades, 0.95 to 0.75 and
  // 0.6 to 0.45, do not overlap, so the weights add up to one, and at y 0.7 tail1 holds alone. The
  // joints at 0.85 and 0.55 lie inside these fades.
  const follow: Follow = (_x, y) => ({
    head: ease(0.75, 0.95, y),
    tail1: ease(0.95, 0.75, y) * ease(0.45, 0.6, y),
    tail2: ease(0.6, 0.45, y),
  })
  // The first ring starts inside the head ball, whose underside is at y 0.74, so veil and wisp
  // melt together without a neck.
  const wisp: Vec3[] = [
    [0, 0.86, 0],
    [0, 0.62, -0.06],
    [0.03, 0.42, -0.14],
    [0.12, 0.3, -0.3],
  ]
  const body = shop
    .sculpt({ melt: 0.1, triangles: 1300, contact: 0.4, gloss: 0.5 })
    .add(ball([0, 1.16, 0], [0.44, 0.42, 0.4]), veil, 'head')
    .add(tube(wisp, [0.38, 0.29, 0.17, 0.02], 9), veil, follow)
  for (const [, side] of SIDES) {
    const arm: Vec3[] = [
      [0.36 * side, 0.98, 0.08],
      [0.56 * side, 0.92, 0.18],
      [0.64 * side, 0.98, 0.26],
    ]
    // The arms hang on the head rather than on arm bones, so they keep their pose and the lamp
    // stays at the hand.
    body.add(tube(arm, [0.12, 0.09, 0.05], 5), veil, 'head', { melt: 0.05 })
  }
  shop
    .sculpt({ triangles: 300, gloss: 0.8 })
    .add(cone([-0.66, 0.94, 0.3], [-0.66, 0.78, 0.3], 0.012, 0.012), 0x4a3a50, 'head')
    .add(ball([-0.66, 0.66, 0.3], [0.1, 0.03, 0.1]), 0x4a3a50, 'head')
  // The light is a sculpt of its own because `shades: false` applies to a whole sculpt, and holder
  // and cord should keep their shading.
  shop.sculpt({ triangles: 200, shades: false }).add(ball([-0.66, 0.72, 0.3], 0.09), accent, 'head', { glow: 0.7 })
  shop.face(body, { skin: light, eyes, eyeY: 1.16, eyeX: 0.16, eyeSize: 1.1, mood: 'soft', blush: 0xff70b0, lash: 0x2a1c50 })
  const rig = skeleton({ hip: 0.9, chest: 0.95, neck: 1, eyes: 1.16, face: 0.38 }, [
    { name: 'tail1', parent: 'chest', at: [0, 0.85, 0], spring: loose([0, -0.3, -0.04], 60, 4, { weight: 0.4 }) },
    { name: 'tail2', parent: 'tail1', at: [0, 0.55, -0.08], spring: loose([0.05, -0.24, -0.1], 40, 4, { weight: 0.2 }) },
  ])
  return { rig: withoutLimbs(rig, [0, 1.1, 0.4]), layers: { body: shop.layers }, clips: flyerClips(30), grounded: false }
}
