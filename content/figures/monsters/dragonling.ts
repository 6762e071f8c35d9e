/*
 * Builds the winged dragon from sculpted parts, a drawn smile and a rig with extra bones for wings
 * and tail. Trunk, tail and limbs go into the Workshop first, then belly, head, hard parts, wings
 * and face. The skin of the wings names bones that wingBones has to supply, and the `live`
 * function turns those same bones by the pose, so the three belong together. Bone positions and
 * the ranges in the weights are in the same coordinates and have to be changed as a pair.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { loose, skeleton } from '../rig/skeleton'
import { blend, MATERIAL, type Paint, rgb, rising } from '../sculpt/colour'
import { ease, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Follow } from '../sculpt/mesh'
import { ball, box, cone, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { flapping, skinWings, wingBones } from './skinWings'
import { Workshop } from './workshop'

const trunk: Follow = (_x, y) => ({ hips: ease(0.6, 0.4, y), chest: ease(0.4, 0.6, y) })

/** `main` scales, `light` belly, `accent` spikes and the skin of its wings. */
export function dragonling({ main, light, accent = 0xffa040, eyes = 0xff9a20 }: Colours): Model {
  const shop = new Workshop()
  const scales = rising(main, 0.1, 1.6, 0.64)
  shapeBody(shop, scales)
  // Belly stripes repeat every 0.12 of height (1 / 8.2). At y 0.55 the product is 4.51, its
  // fraction lies 0.01 from the middle and the stripe is near full strength; at y 0.5 the fraction
  // 0.1 lies 0.4 away, beyond 0.35, and the belly stays plain.
  const stripes: Paint = (_x, y) => blend(light, blend(light, 0xc06a30, 0.55), ease(0.35, 0, Math.abs(((y * 8.2) % 1) - 0.5)))
  shop.sculpt({ melt: 0.02, line: 0.5 }).add(ball([0, 0.5, 0.06], [0.245, 0.36, 0.285]), stripes, trunk)

  // The jaw is light below y 1.08 and takes on the scale colour by 1.2, so the snout has no hard
  // edge where it melts into the head.
  const snout: Paint = (x, y) => blend(light, rgb(scales(x, y)), ease(1.08, 1.2, y))
  const head = shop
    .sculpt({ melt: 0.1, triangles: 1100, contact: 0.5 })
    .add(ball([0, 1.3, 0.02], [0.43, 0.36, 0.38]), scales, 'head')
    .add(ball([0, 1.13, 0.28], [0.28, 0.18, 0.26]), snout, 'head')
  for (const [, side] of SIDES) {
    const ear: Vec3[] = [
      [0.34 * side, 1.22, -0.05],
      [0.56 * side, 1.3, -0.16],
      [0.68 * side, 1.4, -0.24],
    ]
    head.add(tube(ear, [0.1, 0.08, 0.01], 4), scales, 'head', { melt: 0.04 })
  }
  addHornsAndClaws(shop, accent)
  // With this size and the inner offset of 0.14 in skinWings, the elbow bone at x 0.62 falls at
  // 0.39 along the wing, inside the stretch where the skin passes from the first wing bone to the
  // second.
  skinWings(shop, { bone: blend(main, 0x301030, 0.25), skin: accent, size: 1.22, y: 0.9, z: -0.2 })
  const lash = blend(main, 0x180818, 0.78)
  shop.face(head, { skin: main, eyes, eyeY: 1.325, eyeX: 0.2, eyeSize: 0.98, mood: 'brave', mouth: false, lash })
  // The middle point is higher than its neighbours, which gives the smile two dips. The line
  // swells from 0.008 at the corners to 0.02 in the middle.
  const smile: Vec2[] = [
    [-0.18, 1.1],
    [-0.09, 1.06],
    [0, 1.075],
    [0.09, 1.06],
    [0.18, 1.1],
  ]
  shop.drawing(head).stroke(smile, t => 0.008 + 0.012 * Math.sin(t * Math.PI), 0.006, lash, 'head', 12)

  // The tail joints at z -0.34 and -0.72 lie within the two ranges where shapeBody changes the
  // tail from one bone to the next.
  const rig = skeleton(
    {
      hip: 0.36,
      legX: 0.2,
      knee: 0.22,
      ankle: 0.07,
      chest: 0.5,
      shoulder: [0.28, 0.72, 0.1],
      elbow: [0.38, 0.6, 0.16],
      wrist: [0.44, 0.5, 0.24],
      neck: 0.86,
      eyes: 1.28,
      face: 0.42,
      reach: 0.75,
    },
    [
      ...wingBones([0.16, 0.84, -0.24], [0.62, 1.12, -0.36]),
      { name: 'tail1', parent: 'hips', at: [0, 0.28, -0.34], spring: loose([0, -0.04, -0.36], 90, 5, { weight: 0.2 }) },
      { name: 'tail2', parent: 'tail1', at: [0, 0.2, -0.72], spring: loose([0, 0.16, -0.3], 60, 4, { weight: 0 }) },
    ],
  )
  // The rig is copied with `live` added. At a `wing` of 0 the inner wing bones are held at 26, and
  // the beat swings around that.
  return {
    rig: { ...rig, live: flapping(0.7, 26) },
    layers: { body: shop.layers },
    clips: heroClips('brute', { left: [0.42, 0.56, 0.3], right: [-0.42, 0.56, 0.3], yaw: 42 }),
  }
}

function shapeBody(shop: Workshop, scales: Paint): void {
  const tail: Vec3[] = [
    [0, 0.34, -0.24],
    [0, 0.22, -0.55],
    [0, 0.2, -0.82],
    [0, 0.4, -1.05],
  ]
  // The tail's two fades do not overlap, so its weights add up to one: at z -0.5 tail1 holds
  // everything, at -0.72 tail1 and tail2 share. The thick root starts inside the trunk, which
  // hides the join.
  const body = shop
    .sculpt({ melt: 0.1, triangles: 1100 })
    .add(ball([0, 0.5, -0.02], [0.36, 0.38, 0.33]), scales, trunk)
    .add(cone([0, 0.7, 0], [0, 1, 0.03], 0.22, 0.19), scales, (_x, y) => ({ chest: ease(1, 0.85, y), head: ease(0.85, 1, y) }))
    .add(tube(tail, [0.24, 0.17, 0.1, 0.02], 8), scales, (_x, _y, z) => ({
      hips: ease(-0.42, -0.3, z),
      tail1: ease(-0.3, -0.42, z) * ease(-0.78, -0.66, z),
      tail2: ease(-0.66, -0.78, z),
    }))
  for (const [n, side] of SIDES) {
    const arm: Vec3[] = [
      [0.27 * side, 0.72, 0.12],
      [0.37 * side, 0.6, 0.18],
      [0.43 * side, 0.51, 0.25],
    ]
    body
      .add(ball([0.22 * side, 0.3, 0.02], [0.16, 0.2, 0.19]), scales, () => ({ [`leg${n}`]: 0.6, hips: 0.4 }), { melt: 0.05 })
      .add(ball([0.235 * side, 0.08, 0.09], [0.13, 0.09, 0.19]), scales, `foot${n}`, { melt: 0.05 })
      .add(
        tube(arm, [0.085, 0.072, 0.08], 4),
        scales,
        x => ({ [`arm${n}`]: ease(0.4, 0.32, Math.abs(x)), [`fore${n}`]: ease(0.32, 0.4, Math.abs(x)) }),
        { melt: 0.04 },
      )
  }
  // Feet belong to the body sculpt here and dip to y -0.01, so the whole body is cut level at the
  // ground.
  body.carve(box([0, -0.1, 0], [2, 0.1, 2], 0), 0.01)
}

function addHornsAndClaws(shop: Workshop, accent: NonNullable<Colours['accent']>): void {
  // Large and small pieces are kept apart because cell size and outline are set per sculpt:
  // nostrils with a radius near 0.02 need the finer cell.
  const hard = shop.sculpt({ melt: 0.01, triangles: 700, gloss: 0.5 })
  const fine = shop.sculpt({ triangles: 260, line: 0.3, cell: 0.02, melt: 0.005 })
  // Horns start brown at the root, y 1.6, and are bone-coloured from 1.8 up.
  const ivory: Paint = (_x, y) => blend(0xb07a48, MATERIAL.bone, ease(1.6, 1.8, y))
  for (const [n, side] of SIDES) {
    const horn: Vec3[] = [
      [0.2 * side, 1.58, -0.06],
      [0.3 * side, 1.8, -0.14],
      [0.28 * side, 2, -0.1],
    ]
    hard.add(tube(horn, [0.085, 0.065, 0.008], 6), ivory, 'head')
    fine
      .add(ball([0.075 * side, 1.205, 0.515], [0.022, 0.016, 0.015]), 0x3a1c28, 'head')
      .add(cone([0.13 * side, 1.06, 0.475], [0.13 * side, 1, 0.48], 0.024, 0.005), MATERIAL.white, 'head')
    // Three claws per foot, spreading slightly: the outer ones start 0.075 from the middle and end
    // 0.08 from it. They begin inside the foot, whose front is at z 0.28, and end at 0.31.
    for (const k of [-1, 0, 1]) {
      const claw = cone([0.235 * side + k * 0.075, 0.05, 0.235], [0.235 * side + k * 0.08, 0.03, 0.31], 0.034, 0.01)
      fine.add(claw, MATERIAL.bone, `foot${n}`)
    }
  }
  // Each row is height, depth, rise, root radius and the bone that carries the spike. The cast is
  // needed since a mixed array would otherwise give every entry the type string or number.
  for (const [y, z, rise, root, bone] of [
    [1.66, 0.02, 0.1, 0.1, 'head'],
    [1.6, -0.22, 0.1, 0.1, 'head'],
    [1.38, -0.4, 0.1, 0.09, 'head'],
    [0.8, -0.3, 0.08, 0.08, 'chest'],
    [0.6, -0.36, 0.08, 0.08, 'hips'],
    [0.42, -0.46, 0.08, 0.08, 'hips'],
    [0.36, -0.66, 0.08, 0.08, 'tail1'],
  ] as [number, number, number, number, string][]) {
    // The root is sunk 0.05 below the given height and the tip leans 0.09 backwards: the first
    // spike runs from y 1.61 to 1.76.
    const spike: Vec3[] = [
      [0, y - 0.05, z],
      [0, y + rise, z - 0.09],
    ]
    hard.add(tube(spike, [root, 0.01], 3), accent, bone)
  }
}
