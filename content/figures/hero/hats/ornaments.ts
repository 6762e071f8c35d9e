/*
 * Builds the headwear that leaves the hair whole: hairUnder answers 'all' for whatever is listed
 * here. An entry starts one sculpt or more through the Hatter and adds shapes to them, with paired
 * parts mirrored by the sign from SIDES. Parts that need their own gloss, line or melt get a
 * sculpt of their own. Beast ears are painted from the hair colour, so they look grown and not
 * worn. Most shapes follow 'head', but the ends of the band hang on 'hair1' and the rabbit's ears
 * bend with 'hat1'.
 */
import { type AnyColour, blend, MATERIAL, rising } from '../../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../../sculpt/math'
import { ball, ring, tube } from '../../sculpt/solids'
import type { Hatter } from './hatter'

export const ORNAMENTS = {
  crown({ sculpt, plates }) {
    const radius = 0.33
    const middle: Vec3 = [0, 1.77, -0.03]
    // The tallest height, 0.28 above the base at 1.77, puts the points at 2.05. The stones below
    // are set at about 2.06 to sit on them, so change both together.
    plates().crown(middle, radius, [0.28, 0.18, 0.09, 0.18], MATERIAL.gold, 0xd08a20, 'head')
    const stones = sculpt({ gloss: 1, triangles: 260, cell: 0.02 })
    for (let i = 0; i < 5; i++) {
      // Four twentieths of a turn is 72 degrees, which spreads five stones evenly, starting at the
      // front.
      const angle = ((i * 4) / 20) * Math.PI * 2
      const [x, z] = [Math.sin(angle) * radius * 1.12, Math.cos(angle) * radius * 1.12]
      // The cosine lifts the front and lowers the back: the first stone lies at 2.11, the third,
      // at 144 degrees, at about 2.02.
      stones.add(ball([x, 2.06 + 0.05 * Math.cos(angle), z - 0.03], 0.038), 0xff5a6a, 'head')
    }
    stones.add(ball([0, 1.91, 0.33], [0.045, 0.055, 0.025]), 0x60d8ff, 'head')
  },

  band({ colour, sculpt }) {
    const cloth = sculpt({ triangles: 500, line: 0.7 })
    // pressedBy cuts a groove for this ring out of the hair, with the same centre, turn and flat
    // but a wider 0.54 and 0.062. If the band moves, the groove must move too, or hair will poke
    // through.
    cloth.add(ring([0, 1.5, -0.02], 0.475, 0.042, { turn: [-8, 0, 0], flat: 0.96, tall: 1.5 }), colour, 'head')
    const ends: Vec3[][] = [
      [
        [0.05, 1.46, -0.47],
        [0.12, 1.36, -0.68],
        [0.16, 1.16, -0.8],
      ],
      [
        [-0.05, 1.46, -0.47],
        [-0.06, 1.3, -0.66],
        [-0.04, 1.06, -0.72],
      ],
    ]
    // The first end keeps the plain colour and the second is 12 percent darker, which tells them
    // apart where they overlap. Both follow 'hair1', a bone that exists with either set of hair
    // bones.
    ends.forEach((end, i) => {
      cloth.add(tube(end, [0.04, 0.06, 0.03], 5), blend(colour, 0x000020, 0.12 * i), 'hair1')
    })
  },

  cat({ look, sculpt }) {
    const ears = sculpt({ melt: 0.03, triangles: 600 })
    const inside = sculpt({ triangles: 200, line: 0 })
    for (const [, side] of SIDES) {
      const ear: Vec3[] = [
        [0.22 * side, 1.66, 0.02],
        [0.33 * side, 1.92, 0.02],
        [0.37 * side, 2.08, 0],
      ]
      // A radius of 0.17 at the root and 0.012 at the end turns the tube into a pointed ear.
      ears.add(tube(ear, [0.17, 0.11, 0.012], 5), rising(look.hairColour, 1.5, 2.1, 0.7), 'head')
      // Lies further forward than the ear, z 0.13 against 0.02 at the root, so that the pink comes
      // through the front of the fur.
      const shell: Vec3[] = [
        [0.25 * side, 1.76, 0.13],
        [0.33 * side, 1.94, 0.08],
      ]
      inside.add(tube(shell, [0.075, 0.03], 4), 0xffb0a8, 'head')
    }
  },

  halo({ sculpt }) {
    // Floats clear of the head, whose top is at 1.37 + 0.42 = 1.79.
    sculpt({ gloss: 1, triangles: 500, cell: 0.026, shades: false }) //
      .add(ring([0, 1.99, -0.06], 0.25, 0.034, { turn: [-14, 0, 0] }), MATERIAL.gold, 'head')
  },

  tiara({ sculpt, plates }) {
    // Sits where the tilted ring below passes over the forehead; a change to the ring's tilt or
    // radius moves it away from the star.
    plates().star([0, 1.69, 0.43], 0.1, 0.045, MATERIAL.gold, 'head', -20, 4)
    sculpt({ gloss: 1, triangles: 300, cell: 0.024, line: 0.6 }) //
      .add(ring([0, 1.62, -0.02], 0.455, 0.02, { turn: [-14, 0, 0], flat: 0.98 }), MATERIAL.gold, 'head')
  },

  flower({ look, sculpt }) {
    const flowers = sculpt({ triangles: 700, melt: 0.01, cell: 0.022 })
    for (const [petal, x, y, z] of [
      [0xffffff, 0.3, 1.62, 0.27],
      [look.plume ?? 0xffc1d8, 0.4, 1.5, 0.2],
    ] as [AnyColour, number, number, number][]) {
      for (let i = 0; i < 5; i++) {
        const angle = i * 72 * DEGREE
        flowers.add(ball([x + Math.cos(angle) * 0.06, y + Math.sin(angle) * 0.06, z], [0.045, 0.045, 0.03]), petal, 'head')
      }
      // A smaller melt than the petals have keeps the edge of the middle crisp, and 0.02 more in z
      // brings it to the front.
      flowers.add(ball([x, y, z + 0.02], 0.035), 0xffc030, 'head', { melt: 0.003 })
    }
  },

  fox({ look, sculpt }) {
    const ears = sculpt({ melt: 0.03, triangles: 640 })
    const inside = sculpt({ triangles: 200, line: 0 })
    const fur = rising(look.hairColour, 1.5, 2.1, 0.75)
    // Fur up to 1.98, then darker until 2.12, where 85 percent of the dark colour is reached. The
    // ear ends at 2.2, so its tip is fully dark.
    const paint = (x: number, y: number) => blend(fur(x, y), 0x3a2030, ease(1.98, 2.12, y) * 0.85)
    for (const [, side] of SIDES) {
      const ear: Vec3[] = [
        [0.25 * side, 1.62, 0],
        [0.38 * side, 1.94, 0],
        [0.47 * side, 2.2, -0.03],
      ]
      ears.add(tube(ear, [0.2, 0.14, 0.012], 6), paint, 'head')
      const shell: Vec3[] = [
        [0.29 * side, 1.74, 0.14],
        [0.4 * side, 2, 0.085],
      ]
      inside.add(tube(shell, [0.09, 0.03], 4), 0xfff0e0, 'head')
    }
  },

  rabbit({ look, sculpt }) {
    const ears = sculpt({ melt: 0.03, triangles: 700 })
    const inside = sculpt({ triangles: 260, line: 0 })
    // Below 1.85 the ear is stiff on the head, above 2.05 it swings with 'hat1'. Ear and inner
    // side share this function, or the pink would slide out of the fur as the ear bends.
    const follow = (_x: number, y: number) => ({ head: ease(2.05, 1.85, y), hat1: ease(1.85, 2.05, y) })
    for (const [, side] of SIDES) {
      const ear: Vec3[] = [
        [0.16 * side, 1.7, -0.02],
        [0.23 * side, 2.04, -0.03],
        [0.3 * side, 2.32, -0.08],
        [0.4 * side, 2.44, -0.1],
      ]
      ears.add(tube(ear, [0.1, 0.125, 0.1, 0.03], 9), rising(look.hairColour, 1.6, 2.4, 0.75), follow)
      const shell: Vec3[] = [
        [0.18 * side, 1.86, 0.065],
        [0.24 * side, 2.08, 0.07],
        [0.31 * side, 2.3, -0.005],
      ]
      inside.add(tube(shell, [0.035, 0.06, 0.03], 6), 0xffb0b4, follow)
    }
  },

  antlers({ sculpt }) {
    const horn = sculpt({ melt: 0.02, triangles: 900, gloss: 0.3, cell: 0.026 })
    const paint = (_x: number, y: number) => blend(0x8a5a3c, 0xf0d8a8, ease(1.7, 2.3, y))
    for (const [, side] of SIDES) {
      // Mirrors x, so the points below are written for one side only.
      const at = (x: number, y: number, z: number): Vec3 => [x * side, y, z]
      const beam = [at(0.22, 1.68, 0.02), at(0.42, 1.88, 0), at(0.5, 2.12, 0.02), at(0.44, 2.36, 0.04)]
      horn.add(tube(beam, [0.065, 0.055, 0.042, 0.014], 9), paint, 'head')
      // Both branches start within the beam: this one beside it at 1.94, the next exactly on its
      // third point. Moving the beam means moving their first points.
      horn.add(tube([at(0.46, 1.94, 0), at(0.64, 2.04, 0.05), at(0.68, 2.2, 0.08)], [0.042, 0.036, 0.012], 5), paint, 'head')
      horn.add(tube([at(0.5, 2.12, 0.02), at(0.34, 2.2, 0.08), at(0.3, 2.3, 0.1)], [0.036, 0.03, 0.012], 5), paint, 'head')
    }
  },

  wreath({ look, sculpt }) {
    const leaves = sculpt({ triangles: 900, melt: 0.01, cell: 0.024 })
    // Eighteen leaves, 20 degrees apart. Odd ones sit 0.05 higher and lean the other way, which
    // gives a woven look; every third is light. Leaf 1 has a = 20 degrees and lands at about x
    // 0.16, y 1.66, z 0.40.
    for (let i = 0; i < 18; i++) {
      const a = (i / 18) * Math.PI * 2
      const at: Vec3 = [Math.sin(a) * 0.47, 1.56 + (i % 2) * 0.05 + 0.05 * Math.cos(a), Math.cos(a) * 0.46 - 0.03]
      const turn: Vec3 = [0, a / DEGREE, i % 2 ? 32 : -32]
      leaves.add(ball(at, [0.095, 0.045, 0.03], turn), i % 3 ? 0x58b048 : 0x90d858, 'head')
    }
    const flowers = sculpt({ triangles: 600, melt: 0.008, cell: 0.022 })
    // The first number is the angle round the head in degrees, 0 being the front and positive
    // values lying towards positive x.
    for (const [around, colour] of [
      [-38, look.plume ?? 0xff8ab0],
      [2, 0xffffff],
      [40, 0xffd84a],
      [110, 0xffffff],
      [-110, look.plume ?? 0xff8ab0],
    ] as [number, AnyColour][]) {
      const [s, c] = [Math.sin(around * DEGREE), Math.cos(around * DEGREE)]
      for (let i = 0; i < 5; i++) {
        const [u, v] = [Math.cos(i * 72 * DEGREE) * 0.055, Math.sin(i * 72 * DEGREE) * 0.055]
        // u runs along the circle and v upwards, so a blossom lies flat against the head wherever
        // it sits. At the front u moves a petal in x, at the side in z.
        flowers.add(ball([s * 0.5 + c * u, 1.6 + 0.05 * c + v, c * 0.49 - s * u - 0.02], 0.042), colour, 'head')
      }
      flowers.add(ball([s * 0.53, 1.6 + 0.05 * c, c * 0.52 - 0.02], 0.034), 0xf0a020, 'head', { melt: 0.003 })
    }
  },

  goggles({ trim, sculpt }) {
    sculpt({ triangles: 360, line: 0.6 }) //
      .add(ring([0, 1.54, -0.02], 0.475, 0.034, { turn: [-8, 0, 0], flat: 0.96, tall: 1.5 }), MATERIAL.leather, 'head')
    const rims = sculpt({ triangles: 420, gloss: 0.9, line: 0.8 })
    const glasses = sculpt({ triangles: 240, gloss: 1, line: 0 })
    for (const [, side] of SIDES) {
      // Rim and glass take the same turn, and the glass is as wide as the rim's radius, 0.115, so
      // it fills the ring without a gap.
      const turn: Vec3 = [62, 0, -22 * side]
      rims.add(ring([0.155 * side, 1.6, 0.46], 0.115, 0.04, { turn }), trim, 'head')
      glasses.add(ball([0.155 * side, 1.6, 0.455], [0.115, 0.045, 0.115], turn), 0x70e0ff, 'head')
    }
  },
} satisfies Record<string, (h: Hatter) => void>
