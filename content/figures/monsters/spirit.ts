/*
 * Builds the model of a floating spirit: a big head on a small body, with stub arms and feet, two
 * pairs of wings, a face and one crest. `spirit` sculpts the body first because the face is drawn
 * onto it, and the workshop gathers the layers of all parts. Wings and crest hang on extra bones,
 * whose names must be the same in the bone list, in the sculpting helpers and in `flutter`. The
 * crest moves by a spring, the wings by the pose's `wing` value.
 */
import type { Model } from '../figure'
import { flyerClips } from '../rig/clips/flyer'
import type { Pose } from '../rig/pose'
import { angles, type Puppet } from '../rig/puppet'
import { type Bone, loose, skeleton, withoutLimbs } from '../rig/skeleton'
import { type AnyColour, blend, MATERIAL, type Paint, rising } from '../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../sculpt/math'
import type { Follow } from '../sculpt/mesh'
import { ball, cone, ring, tube } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** An elf: a small floating spirit. `main` body, `light` belly and wings, `accent` its element. */
interface SpiritLook extends Colours {
  crest: 'flame' | 'drop' | 'leaves' | 'spark' | 'ice' | 'star' | 'moon' | 'petals'
}

export function spirit({ main, light, accent = light, eyes = 0x5a3a90, crest }: SpiritLook): Model {
  const shop = new Workshop()
  const fur = rising(main, 0.75, 1.5, 0.72)
  // The light colour needs both factors: a surface that faces forward and a height below 1.12.
  // That paints the belly and leaves the back and the upper head in the main colour.
  const skin: Paint = (x, y, _z, _nx, _ny, nz) => blend(fur(x, y), light, ease(0.35, 0.85, nz) * ease(1.12, 0.96, y))
  const body = shop
    .sculpt({ melt: 0.08, triangles: 1100, contact: 0.4, gloss: 0.35 })
    .add(ball([0, 1.16, 0], [0.42, 0.38, 0.37]), skin, 'head')
    .add(ball([0, 0.84, 0], [0.24, 0.24, 0.22]), skin, (_x, y) => ({ chest: ease(0.98, 0.88, y), head: ease(0.88, 0.98, y) }))
  for (const [, side] of SIDES) {
    const arm: Vec3[] = [
      [0.17 * side, 0.9, 0.08],
      [0.32 * side, 0.84, 0.14],
    ]
    body
      .add(tube(arm, [0.08, 0.06], 3), skin, 'chest', { melt: 0.03 })
      .add(ball([0.1 * side, 0.63, 0.06], [0.075, 0.07, 0.1]), skin, 'chest', { melt: 0.03 })
  }
  addWings(shop, light)
  CRESTS[crest](shop, accent)
  shop.face(body, {
    skin: main,
    eyes,
    eyeY: 1.14,
    eyeX: 0.16,
    eyeSize: 1.12,
    mood: 'soft',
    blush: 0xff5a80,
    lash: blend(main, 0x180828, 0.75),
    brow: 0.018,
  })
  // The crest gets a spring and the wings none, since `flutter` sets their rotation directly.
  const bones: Bone[] = [
    { name: 'crest', parent: 'head', at: [0, 1.48, -0.02], spring: loose([0, 0.3, -0.06], 150, 6, { weight: 0 }) },
    ...SIDES.map(([n, side]): Bone => ({ name: `wing${n}`, parent: 'chest', at: [0.1 * side, 0.94, -0.18] })),
  ]
  const rig = skeleton({ hip: 0.75, chest: 0.8, neck: 0.95, eyes: 1.14, face: 0.36 }, bones)
  return {
    rig: { ...withoutLimbs(rig, [0, 0.95, 0.4]), live: flutter },
    layers: { body: shop.layers },
    clips: flyerClips(26),
    grounded: false,
  }
}

/**
 * Sets the rotation outright instead of adding to it, so nothing builds up from one call to the
 * next. The turn runs from 10 at `wing` 0 to 42 at `wing` 1, the tilt from 0 to 8, and `side`
 * mirrors both.
 */
function flutter(puppet: Puppet, { wing }: Pose): void {
  for (const [n, side] of SIDES) puppet.joint(`wing${n}`).rotation.copy(angles(0, side * (10 + 32 * wing), side * 8 * wing))
}

function addWings(shop: Workshop, colour: AnyColour): void {
  const wings = shop.sculpt({ melt: 0.02, triangles: 700, cell: 0.022, gloss: 0.6 })
  // More than half white near the body, the full colour from 0.75 outwards; the absolute value
  // makes both sides alike.
  const pale: Paint = x => blend(blend(colour, 0xffffff, 0.55), colour, ease(0.25, 0.75, Math.abs(x)))
  for (const [n, side] of SIDES) {
    wings
      .add(ball([0.42 * side, 1.12, -0.26], [0.33, 0.16, 0.036], [0, 0, 32 * side]), pale, `wing${n}`)
      .add(ball([0.34 * side, 0.84, -0.25], [0.24, 0.115, 0.034], [0, 0, -22 * side]), pale, `wing${n}`)
  }
}

/**
 * A plain bone name binds a whole piece to that bone. The petals use the head instead and
 * therefore do not sway.
 */
const swaying: Follow = 'crest'

const CRESTS: Record<SpiritLook['crest'], (shop: Workshop, colour: AnyColour) => void> = {
  flame(shop, colour) {
    const fire: Paint = (_x, y) => blend(colour, 0xffe880, ease(1.85, 1.45, y))
    const flame = shop.sculpt({ melt: 0.04, triangles: 500, glow: 0.5 })
    for (const [x, high, root] of [
      [0, 0.46, 0.15],
      [0.15, 0.26, 0.1],
      [-0.15, 0.3, 0.1],
    ]) {
      const tongue: Vec3[] = [
        [x, 1.46, -0.02],
        [x * 1.5 + 0.03, 1.48 + high * 0.5, -0.03],
        [x * 1.1 + 0.06, 1.48 + high, -0.06],
      ]
      flame.add(tube(tongue, [root, root * 0.75, 0.012], 6), fire, swaying)
    }
  },
  drop(shop, colour) {
    const drop: Vec3[] = [
      [0, 1.58, -0.02],
      [0.02, 1.76, -0.03],
      [0.07, 1.92, -0.06],
    ]
    shop.sculpt({ triangles: 420, gloss: 1 }).add(tube(drop, [0.17, 0.1, 0.012], 6), rising(colour, 1.4, 1.9, 0.8), swaying)
  },
  leaves(shop, colour) {
    const leaves = shop.sculpt({ melt: 0.015, triangles: 420 })
    const green = rising(colour, 1.45, 1.85, 0.7)
    leaves.add(cone([0, 1.5, -0.02], [0, 1.66, -0.03], 0.035, 0.03), green, swaying)
    for (const [, side] of SIDES)
      leaves.add(ball([0.17 * side, 1.72, -0.03], [0.19, 0.045, 0.1], [0, 0, 26 * side]), green, swaying)
  },
  spark(shop, colour) {
    const zigzag: [number, number][] = [
      [-0.06, 1.48],
      [0.1, 1.48],
      [0.04, 1.66],
      [0.16, 1.66],
      [-0.04, 1.96],
      [0, 1.76],
      [-0.12, 1.76],
    ]
    shop.plates({ gloss: 1 }).plate({
      outline: zigzag,
      ridge: 0.35,
      thickness: 0.05,
      colour,
      ridgeColour: blend(colour, 0xffffff, 0.5),
      bone: 'crest',
      // The outline is already written at its final place above the head, so its points pass
      // through unchanged.
      place: p => p,
    })
  },
  ice(shop, colour) {
    const ice = shop.sculpt({ melt: 0.006, triangles: 500, gloss: 1 })
    for (const lean of [-42, 0, 42]) {
      const [s, c] = [Math.sin(lean * DEGREE), Math.cos(lean * DEGREE)]
      // A lean of 0 counts as false: the upright spike gets 0.42 and ends at 1.47 + 0.42 = 1.89,
      // the two slanted ones get 0.3.
      const long = lean ? 0.3 : 0.42
      ice.add(
        cone([s * 0.16, 1.47, -0.02], [s * (0.16 + long), 1.47 + c * long, -0.04], 0.085, 0.01),
        rising(colour, 1.4, 1.85, 0.75),
        swaying,
      )
    }
  },
  star(shop, colour) {
    shop.plates({ gloss: 1 }).star([0, 1.74, -0.02], 0.2, 0.07, colour, 'crest')
  },
  moon(shop, colour) {
    // Five points on a circle round (0.04, 1.75). Nothing lies between 310 and 50 degrees, which
    // leaves the opening on the side of positive x. The tube is thickest at 180 degrees and thins
    // out to both ends.
    const crescent = [50, 105, 180, 255, 310].map(
      (angle): Vec3 => [0.04 + 0.19 * Math.cos(angle * DEGREE), 1.75 + 0.19 * Math.sin(angle * DEGREE), -0.02],
    )
    shop.sculpt({ triangles: 420, gloss: 0.8 }).add(tube(crescent, [0.012, 0.07, 0.095, 0.07, 0.012], 12), colour, swaying)
  },
  petals(shop, colour) {
    const petals = shop.sculpt({ melt: 0.012, triangles: 700 })
    for (let i = 0; i < 8; i++) {
      const a = i * 45 * DEGREE
      // Every second petal sits 0.05 lower, at 1.45 instead of 1.5, so that neighbours overlap
      // like two rows.
      const at: Vec3 = [Math.sin(a) * 0.26, 1.5 - (i % 2) * 0.05, Math.cos(a) * 0.24 - 0.02]
      petals.add(ball(at, [0.13, 0.05, 0.15], [Math.cos(a) * 24, (a / DEGREE) % 360, 0]), rising(colour, 1.4, 1.6, 0.8), 'head')
    }
    petals.add(ball([0, 1.55, -0.02], [0.11, 0.08, 0.11]), MATERIAL.gold, 'head')
    shop.sculpt({ triangles: 160 }).add(ring([0, 1.55, -0.02], 0.1, 0.02), 0xe89a20, 'head')
  },
}
