/*
 * Piles up boulders into a golem whose parts mostly ride whole on one bone or on a fixed mix, so
 * that it moves like stacked stone. One paint maker colours all the rock and decides by slope
 * where the growth lies. Trunk and head are kept in variables because the runes and the face are
 * drawn onto them afterwards. The face is drawn by hand here, with separate shapes for open, hurt
 * and happy eyes.
 */
import type { Model } from '../figure'
import { heroClips } from '../rig/clips/hero'
import { skeleton } from '../rig/skeleton'
import { type AnyColour, blend, type Paint } from '../sculpt/colour'
import { ease, SIDES, type Vec2 } from '../sculpt/math'
import { ball, boulder, box } from '../sculpt/solids'
import type { Colours } from './monster'
import { Workshop } from './workshop'

/** `main` stone, `light` what grows or lies on it, `accent` runes and eyes. */
export function golem({ main, light, accent = 0x60f0ff }: Colours): Model {
  const shop = new Workshop()
  // The two shades are mixed once per stone colour, since the returned paint runs for many points.
  const stone = (colour: AnyColour): Paint => {
    const deep = blend(colour, 0x2a2048, 0.3)
    const pale = blend(colour, 0xffffff, 0.16)
    return (x, y, z, _nx, ny) => {
      // Three sines multiplied give patches between -1 and 1 that depend on position alone, so
      // neighbouring rocks share one pattern.
      const grain = Math.sin(x * 17 + y * 5) * Math.sin(y * 19 + z * 7) * Math.sin(z * 15 + x * 6)
      // `ny` tells how far the surface faces up. A slope of 0.7 is covered where the grain is 0,
      // but bare at a grain of -0.4 (0.7 - 0.18 = 0.52). An upright wall reaches 0.45 at most and
      // stays bare, as does everything up to y 0.6.
      const covered = ny + grain * 0.45 > 0.62 && y > 0.6
      if (covered) return blend(light, 0xfffff0, ease(0.8, 1.7, y) * 0.35)
      return blend(deep, pale, ease(0.1, 1.7, y) + grain * 0.14)
    }
  }
  const rock = stone(main)
  const dark = stone(blend(main, 0x5a5080, 0.35))

  const trunk = shop
    .sculpt({ melt: 0.03, triangles: 1100, cell: 0.034, colourBlur: 0.002 })
    .add(boulder([0, 1.02, 0], [0.6, 0.5, 0.46], 3, 15), rock, 'chest')
    .add(boulder([0, 0.58, 0], [0.36, 0.24, 0.3], 5), rock, (_x, y) => ({ hips: ease(0.8, 0.6, y), chest: ease(0.6, 0.8, y) }))
  const back = shop.sculpt({ melt: 0.01, triangles: 800, cell: 0.034 })
  // Columns are position, size and seed; the height is cut to 0.9 of the size.
  for (const [x, y, z, size, seed] of [
    [0.3, 1.44, -0.16, 0.24, 1],
    [-0.3, 1.46, -0.18, 0.28, 2],
    [0.02, 1.5, -0.3, 0.27, 7],
  ]) {
    back.add(boulder([x, y, z], [size, size * 0.9, size], seed), dark, 'chest')
  }
  const head = shop
    .sculpt({ melt: 0.03, triangles: 760, contact: 0.5 })
    .add(boulder([0, 1.44, 0.24], [0.36, 0.31, 0.31], 9, 17), rock, 'head')
    .add(box([0, 1.575, 0.42], [0.3, 0.065, 0.13], 0.055, [12, 0, 0]), dark, 'head', { melt: 0.02 })
    .add(box([0, 1.29, 0.36], [0.24, 0.085, 0.17], 0.06, [-8, 0, 0]), rock, 'head')

  const limbs = shop.sculpt({ melt: 0.012, triangles: 2300, cell: 0.034, colourBlur: 0.002 })
  for (const [n, side] of SIDES) {
    const [arm, fore, leg, shin, foot] = [`arm${n}`, `fore${n}`, `leg${n}`, `shin${n}`, `foot${n}`]
    // `side` goes into the seed too, so left and right get different numbers, such as 12 and 10 at
    // the shoulder, and are not mirror images. The shoulder takes a quarter from the chest and the
    // elbow stone half from each arm bone, which keeps the pile together when the arm bends.
    limbs
      .add(boulder([0.66 * side, 1.27, 0], [0.34, 0.32, 0.33], 11 + side), rock, () => ({ [arm]: 0.75, chest: 0.25 }))
      .add(boulder([0.78 * side, 0.94, 0.01], [0.2, 0.21, 0.2], 4 + side), dark, () => ({ [arm]: 0.5, [fore]: 0.5 }))
      .add(boulder([0.88 * side, 0.62, 0.06], [0.33, 0.32, 0.33], 20 + side, 15), rock, fore)
    for (const k of [-1, 0, 1]) {
      limbs.add(ball([0.88 * side + k * 0.15, 0.42, 0.24], [0.085, 0.1, 0.1]), rock, fore, { melt: 0.03 })
    }
    // This stone spans the knee at y 0.3, so it is the one in the leg that fades from one bone to
    // the next.
    limbs
      .add(boulder([0.25 * side, 0.36, 0], [0.21, 0.2, 0.22], 30 + side), dark, (_x, y) => ({
        [leg]: ease(0.25, 0.4, y),
        [shin]: ease(0.4, 0.25, y),
      }))
      .add(boulder([0.28 * side, 0.14, 0.07], [0.28, 0.2, 0.32], 40 + side), rock, foot)
  }
  // Foot stones reach down to y -0.06. The box takes off what lies under 0, and is wide enough for
  // both feet.
  limbs.carve(box([0, -0.2, 0], [3, 0.2, 3], 0), 0.01)

  const rune: Vec2[][] = [
    [
      [0, 1.18],
      [0, 0.86],
    ],
    [
      [-0.15, 1.12],
      [0, 1],
      [0.15, 1.12],
    ],
    [
      [-0.13, 0.96],
      [0, 0.86],
      [0.13, 0.96],
    ],
  ]
  const chest = shop.drawing(trunk)
  // The strokes end at y 0.86, above the height of 0.8 where the lower trunk has gone over to the
  // chest, so binding them to 'chest' keeps them on the rock.
  for (const line of rune) chest.stroke(line, 0.052, 0.008, accent, 'chest', 8)
  const face = shop.drawing(head)
  for (const [, side] of SIDES) {
    const x = 0.135 * side
    // The dark socket stays on the head, while glow, hurt line and happy arc each have a bone of
    // their own and can be moved apart from it. The glow is whitest in the middle, 0.8 of the way
    // to white, and back to pure `accent` at a distance of 0.06.
    face
      .oval([x, 1.455], 0.105, 0.088, 0.006, 0x1a1030, 'head', { power: 3, turn: -8 * side, rings: 3 })
      .oval(
        [x, 1.45],
        0.074,
        0.064,
        0.012,
        (dx, dy) => blend(accent, 0xffffff, 0.8 * ease(0.06, 0, Math.hypot(dx, dy))),
        'eyes',
        {
          power: 2.6,
          turn: -8 * side,
          rings: 3,
        },
      )
      .stroke([[x - 0.06, 1.475] as const, [x + 0.06, 1.475] as const], 0.024, 0.014, accent, 'hurt', 4)
      .stroke([[x - 0.06, 1.465] as const, [x, 1.5] as const, [x + 0.06, 1.465] as const], 0.024, 0.014, accent, 'happy', 6)
  }
  face.stroke([[-0.12, 1.3] as const, [0, 1.28] as const, [0.12, 1.3] as const], 0.028, 0.008, 0x1a1030, 'head', 6)

  return {
    rig: skeleton({
      hip: 0.5,
      legX: 0.22,
      knee: 0.3,
      ankle: 0.09,
      chest: 0.75,
      shoulder: [0.5, 1.28, 0],
      elbow: [0.74, 0.98, 0],
      wrist: [0.84, 0.66, 0.06],
      neck: 1.3,
      eyes: 1.475,
      face: 0.46,
      reach: 1.55,
    }),
    layers: { body: shop.layers },
    clips: heroClips('brute', { left: [0.6, 0.4, 0.12], right: [-0.6, 0.4, 0.16], yaw: 30 }),
  }
}
