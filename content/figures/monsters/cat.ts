/*
 * Sculpts the cat part by part into one Workshop, then returns those layers with a skeleton and a
 * set of clips. The body comes first, then the head with its ears, nose and face, and the muzzle
 * is drawn onto the finished head. Sculpted parts and rig use the same model coordinates and meet
 * by bone name, so moving a joint means moving the weights that fade around it too. The coat paint
 * is shared by body and head, which lets the bands run on from one to the other.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { loose, skeleton } from '../rig/skeleton'
import { blend, MATERIAL, type Paint, rising } from '../sculpt/colour'
import { ease, SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Follow } from '../sculpt/mesh'
import { ball, box, cone, ring, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/**
 * Head parts, nose, face, muzzle and the rig's eyes are placed from this height. Neck, collar and
 * the rig's `neck` are plain numbers, so raising the head means moving those by hand.
 */
const HEAD_Y = 1.02

/**
 * The two ranges run against each other, so one bone fades in as the other fades out: at y 0.32
 * the hips have full hold, at 0.5 the chest. Body and belly share it and therefore bend alike.
 */
const trunk: Follow = (_x, y) => ({ hips: ease(0.5, 0.32, y), chest: ease(0.32, 0.5, y) })

/** A plump cat on its hind legs. `main` coat, `light` belly, face and paws, `accent` stripes and collar. */
export function cat({ main, light, accent = main, eyes = 0x4a9a50 }: Colours): Model {
  const shop = new Workshop()
  const plain = rising(main, 0.1, 1.5, 0.74)
  // Without an `accent` this mixes `main` with itself, leaving bands that differ from the coat
  // only by the shading of `plain`.
  const stripe = blend(main, accent, 0.75)
  /** Bands over back and brow; the front stays plain. */
  const coat: Paint = (x, y, z) =>
    blend(
      plain(x, y),
      stripe,
      ease(0.15, -0.1, z) * ease(0.3, 0.7, Math.sin(y * 21)) + ease(0.1, 0.04, Math.abs(x)) * ease(1.24, 1.34, y) * 0.9,
    )
  // The sine gives a band about every 0.3 of height (2π / 21), and the z range fades it out
  // towards the front. The second term adds a streak down the middle of the brow, above y 1.24 and
  // within 0.1 of the centre.
  shapeBody(shop, coat, light)

  const head = shop
    .sculpt({ melt: 0.09, triangles: 1100, contact: 0.5 })
    .add(ball([0, HEAD_Y, 0.02], [0.5, 0.4, 0.4]), coat, 'head')
    .add(ball([0.2, HEAD_Y - 0.13, 0.16], [0.25, 0.19, 0.22]), coat, 'head')
    .add(ball([-0.2, HEAD_Y - 0.13, 0.16], [0.25, 0.19, 0.22]), coat, 'head')
  const inside = shop.sculpt({ triangles: 200, line: 0, cell: 0.024 })
  for (const [, side] of SIDES) {
    const ear: Vec3[] = [
      [0.27 * side, HEAD_Y + 0.26, 0],
      [0.36 * side, HEAD_Y + 0.44, -0.02],
      [0.4 * side, HEAD_Y + 0.58, -0.03],
    ]
    head
      .add(tube(ear, [0.17, 0.1, 0.012], 5), coat, 'head', { melt: 0.04 })
      .add(ball([0.075 * side, HEAD_Y - 0.12, 0.39], [0.1, 0.075, 0.07]), light, 'head', { melt: 0.04 })
    // The pink hollow lies further forward than the ear tube, z 0.11 against 0 at the root, so it
    // shows on the front of the ear.
    const hollow: Vec3[] = [
      [0.28 * side, HEAD_Y + 0.3, 0.11],
      [0.36 * side, HEAD_Y + 0.46, 0.05],
    ]
    inside.add(tube(hollow, [0.085, 0.02], 4), blend(light, 0xff8a80, 0.5), 'head')
  }
  shop
    .sculpt({ triangles: 100, gloss: 1, line: 0.5, cell: 0.02 })
    .add(ball([0, HEAD_Y - 0.065, 0.465], [0.045, 0.032, 0.03]), 0xe86a6a, 'head')
  const lash = blend(main, 0x180818, 0.8)
  // The mouth is switched off because drawMuzzle draws one of its own, in the same `lash` colour.
  shop.face(head, {
    skin: main,
    eyes,
    eyeY: HEAD_Y + 0.03,
    eyeX: 0.21,
    eyeSize: 1,
    mood: 'soft',
    mouth: false,
    blush: 0xff6a60,
    brow: 0.016,
    lash,
  })
  drawMuzzle(shop, head, lash)

  // Limb joints are given for the side with positive x. The elbow at x 0.34 sits in the middle of
  // the range where shapeBody passes the arm from upper to lower bone, 0.3 to 0.38.
  const rig = skeleton(
    {
      hip: 0.28,
      legX: 0.16,
      knee: 0.17,
      ankle: 0.05,
      chest: 0.4,
      neck: 0.66,
      eyes: HEAD_Y + 0.02,
      face: 0.42,
      reach: 0.72,
      shoulder: [0.22, 0.56, 0.06],
      elbow: [0.34, 0.48, 0.12],
      wrist: [0.42, 0.42, 0.18],
    },
    [
      { name: 'tail1', parent: 'hips', at: [0, 0.26, -0.26], spring: loose([0, 0.14, -0.3], 90, 5, { weight: 0 }) },
      { name: 'tail2', parent: 'tail1', at: [0, 0.42, -0.56], spring: loose([0.05, 0.34, -0.06], 60, 4, { weight: 0 }) },
    ],
  )
  return {
    rig,
    layers: { body: shop.layers },
    clips: heroClips('brute', { left: [0.46, 0.56, 0.24], right: [-0.46, 0.56, 0.24], yaw: 34 }),
  }
}

function shapeBody(shop: Workshop, coat: Paint, light: Colours['light']): void {
  const tail: Vec3[] = [
    [0, 0.28, -0.2],
    [0, 0.34, -0.5],
    [0.04, 0.56, -0.62],
    [0.1, 0.8, -0.58],
  ]
  // Each set of weights here adds up to one. On the tail, z first splits hips from tail, then y
  // splits the tail's share between tail1 and tail2, around the joints set in the rig.
  const body = shop
    .sculpt({ melt: 0.08, triangles: 1000 })
    .add(ball([0, 0.4, 0], [0.32, 0.32, 0.28]), coat, trunk)
    .add(cone([0, 0.56, 0], [0, 0.76, 0.02], 0.22, 0.2), coat, (_x, y) => ({
      chest: ease(0.78, 0.64, y),
      head: ease(0.64, 0.78, y),
    }))
    .add(tube(tail, [0.075, 0.07, 0.07, 0.06], 10), coat, (_x, y, z) => ({
      hips: ease(-0.38, -0.28, z),
      tail1: ease(-0.28, -0.38, z) * ease(0.5, 0.4, y),
      tail2: ease(0.4, 0.5, y) * ease(-0.28, -0.38, z),
    }))
  // The belly reaches z 0.335 and the body 0.28, so the light patch stands out in front, while its
  // back and sides stay buried.
  shop.sculpt({ melt: 0.03, line: 0.4 }).add(ball([0, 0.39, 0.1], [0.23, 0.25, 0.235]), light, trunk)
  const paws = shop.sculpt({ melt: 0.02, triangles: 560 })
  for (const [n, side] of SIDES) {
    const arm: Vec3[] = [
      [0.22 * side, 0.56, 0.08],
      [0.34 * side, 0.48, 0.13],
      [0.41 * side, 0.43, 0.19],
    ]
    // The haunch takes 0.6 from the leg and 0.4 from the hips, so it gives way with a step without
    // leaving the trunk.
    body
      .add(ball([0.17 * side, 0.22, 0.02], [0.13, 0.16, 0.15]), coat, () => ({ [`leg${n}`]: 0.6, hips: 0.4 }), { melt: 0.05 })
      .add(tube(arm, [0.09, 0.08, 0.075], 4), coat, x => ({
        [`arm${n}`]: ease(0.38, 0.3, Math.abs(x)),
        [`fore${n}`]: ease(0.3, 0.38, Math.abs(x)),
      }))
    paws
      .add(ball([0.18 * side, 0.07, 0.08], [0.125, 0.08, 0.17]), light, `foot${n}`)
      .add(ball([0.43 * side, 0.42, 0.21], [0.092, 0.09, 0.092]), light, `hand${n}`)
  }
  // The box has its top at y 0. The feet reach down to -0.01, and cutting them there gives flat
  // soles on the ground.
  paws.carve(box([0, -0.1, 0], [2, 0.1, 2], 0), 0.01)
  shop
    .sculpt({ triangles: 420, gloss: 0.3, melt: 0.01 })
    .add(ring([0, 0.69, 0.02], 0.225, 0.045, { turn: [8, 0, 0] }), 0xd8404a, 'chest')
  shop.sculpt({ triangles: 200, gloss: 1, cell: 0.024 }).add(ball([0, 0.62, 0.27], 0.07), MATERIAL.gold, 'chest')
}

/** Whiskers, and a mouth like a lying 3. */
function drawMuzzle(shop: Workshop, head: Parameters<Workshop['drawing']>[0], colour: ReturnType<typeof blend>): void {
  const drawing = shop.drawing(head)
  const y = HEAD_Y - 0.115
  for (const [, side] of SIDES) {
    // Both halves start at the same point on the centre line, which joins them into one mouth.
    const lip: Vec2[] = [
      [0, y],
      [0.035 * side, y - 0.035],
      [0.085 * side, y - 0.02],
    ]
    drawing.stroke(lip, 0.014, 0.008, colour, 'head', 6)
    for (const [from, to] of [
      [-0.07, -0.04],
      [-0.12, -0.125],
    ]) {
      const whisker: Vec2[] = [
        [0.25 * side, HEAD_Y + from],
        [0.42 * side, HEAD_Y + to],
      ]
      // The width shrinks along the whisker from 0.012 at the cheek to 0.0048 at the tip.
      drawing.stroke(whisker, t => 0.012 * (1 - t * 0.6), 0.01, colour, 'head', 5)
    }
  }
}
