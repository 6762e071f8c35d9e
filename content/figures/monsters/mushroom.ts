/*
 * Builds a walking mushroom with its face on the stem. Stem top, cap, gills and spots all hang on
 * the head bone, so hat and face tilt as one piece. Cap, underside and gill ring share one lean,
 * and the spots are worked out to follow the same tilted surface. Changing the cap's radii, centre
 * or lean therefore means changing the spot formula as well.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { skeleton } from '../rig/skeleton'
import { blend, rising } from '../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../sculpt/math'
import { ball, box, ring, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** Around, up and size of the spots on the cap. */
const SPOTS = [
  [8, 42, 0.15],
  [62, 32, 0.12],
  [-48, 28, 0.13],
  [110, 50, 0.14],
  [-100, 46, 0.15],
  [170, 30, 0.15],
  [30, 74, 0.11],
  [-150, 20, 0.11],
  [36, 14, 0.085],
  [-14, 14, 0.075],
  [90, 10, 0.09],
  [-85, 12, 0.1],
]

/** `main` cap, `light` stem, `accent` spots. */
export function mushroom({ main, light, accent = 0xfff6e8, eyes = 0x5a3020 }: Colours): Model {
  const shop = new Workshop()
  const flesh = rising(light, 0.1, 0.8, 0.8)
  // The stem passes straight from hips to head between y 0.25 and 0.45. The eyes at 0.585 are
  // above that, so the face does not stretch when the body bends.
  const stem = shop
    .sculpt({ melt: 0.06, triangles: 760, contact: 0.5 })
    .add(ball([0, 0.42, 0], [0.36, 0.32, 0.32]), flesh, (_x, y) => ({ hips: ease(0.45, 0.25, y), head: ease(0.25, 0.45, y) }))
    .add(ball([0, 0.66, 0], [0.3, 0.28, 0.28]), flesh, 'head')
  const limbs = shop.sculpt({ melt: 0.03, triangles: 520 })
  for (const [n, side] of SIDES) {
    const shoe = rising(blend(light, 0x8a4a30, 0.55), 0, 0.2, 0.8)
    const arm: Vec3[] = [
      [0.3 * side, 0.5, 0.06],
      [0.43 * side, 0.42, 0.08],
      [0.56 * side, 0.36, 0.13],
    ]
    limbs.add(ball([0.14 * side, 0.08, 0.04], [0.12, 0.085, 0.15]), shoe, `foot${n}`)
    // The arm gets thicker towards its end, 0.066 to 0.095, and so forms the hand. Its weights
    // cross at x 0.43, exactly at the elbow joint.
    limbs.add(tube(arm, [0.07, 0.066, 0.095], 4), flesh, x => ({
      [`arm${n}`]: ease(0.46, 0.4, Math.abs(x)),
      [`fore${n}`]: ease(0.4, 0.46, Math.abs(x)),
    }))
  }
  limbs.carve(box([0, -0.1, 0], [2, 0.1, 2], 0), 0.01)
  const lean: Vec3 = [-6, 0, 0]
  // The box has its top at y 0.84 and leans like the cap, so it cuts off the lower part parallel
  // to the brim. The ring below is set around the same height to line the opening.
  shop
    .sculpt({ melt: 0.06, triangles: 1000, gloss: 0.6 })
    .add(ball([0, 0.92, -0.02], [0.7, 0.46, 0.66], lean), rising(main, 0.75, 1.5, 0.62), 'head')
    .carve(box([0, 0.42, 0], [2, 0.42, 2], 0.02, lean), 0.08)
  shop
    .sculpt({ triangles: 320, line: 0.5, melt: 0.02 })
    .add(ring([0, 0.84, -0.01], 0.37, 0.05, { turn: lean, flat: 0.95, tall: 0.8 }), blend(light, 0xd09070, 0.3), 'head')
  const spots = shop.sculpt({ melt: 0.01, triangles: 1100, line: 0.5, gloss: 0.3, contact: 0.2 })
  for (const [around, up, size] of SPOTS) {
    const [a, e] = [around * DEGREE, up * DEGREE]
    // A point on the cap's ellipsoid, with 0 degrees around facing front. The 0.05 follows the
    // lean, which shifts the top back by about 0.46 × sin 6°. The first spot, 8 around and 42 up,
    // lands near [0.07, 1.23, 0.43].
    const at: Vec3 = [
      Math.sin(a) * Math.cos(e) * 0.7,
      0.92 + Math.sin(e) * 0.46,
      Math.cos(a) * Math.cos(e) * 0.66 - Math.sin(e) * 0.05 - 0.02,
    ]
    // Spots are flattened in height, so they must tip outwards to lie on the surface. At 42 up the
    // tip is 43.2 and at 74 only 14.4; sine and cosine of the direction share it between the x and
    // z axes.
    const tip = (90 - up) * 0.9
    spots.add(ball(at, [size, size * 0.62, size], [tip * Math.cos(a), 0, -tip * Math.sin(a)]), accent, 'head')
  }
  shop.face(stem, {
    skin: light,
    eyes,
    eyeY: 0.585,
    eyeX: 0.135,
    eyeSize: 0.88,
    mood: 'angry',
    blush: 0xff6a60,
    lash: 0x3a1c20,
  })
  return {
    rig: skeleton({
      hip: 0.24,
      legX: 0.13,
      knee: 0.15,
      ankle: 0.05,
      chest: 0.32,
      shoulder: [0.3, 0.5, 0.06],
      elbow: [0.43, 0.42, 0.08],
      wrist: [0.54, 0.36, 0.12],
      neck: 0.5,
      eyes: 0.6,
      face: 0.34,
      reach: 0.7,
    }),
    layers: { body: shop.layers },
    clips: heroClips('brute', { left: [0.56, 0.62, 0.16], right: [-0.56, 0.62, 0.16], yaw: 34 }),
  }
}
