/*
 * Builds the helmets, the hats that enclose the skull. An entry takes a Hatter and returns
 * nothing: makeHat keeps a layer as soon as sculpt is called, so whatever was begun stays part of
 * the hero. Shells start as one ball fitted round the head, are carved open, and get trim laid
 * along the cut edges. Shell, opening and trim therefore share coordinates and have to be moved
 * together. Nearly all of it follows the bone 'head'; only trailing ends pass over to 'hat1'.
 */
import { blend, MATERIAL, rising } from '../../sculpt/colour'
import { DEGREE, ease, SIDES, type Vec3 } from '../../sculpt/math'
import { ball, box, ring, tube } from '../../sculpt/solids'
import type { Hatter } from './hatter'

export const HELMETS = {
  helm({ look, colour, trim, sculpt }) {
    sculpt({ gloss: 0.9, melt: 0.03, triangles: 1300 })
      .add(ball([0, 1.4, -0.02], [0.545, 0.52, 0.525]), rising(colour, 1.2, 1.8, 0.66), 'head')
      .carve(box([0, 1.2, 0.5], [0.37, 0.24, 0.5], 0.16))
      .carve(box([0, 0.48, 0], [1, 0.5, 1]))
    // Runs up one cheek, over the brow and down the other, open at the chin. It traces the carved
    // opening: the box there ends at 1.2 + 0.24 = 1.44, and the middle of this path lies at 1.46.
    const window: Vec3[] = [
      [-0.42, 1.14, 0.32],
      [-0.41, 1.36, 0.36],
      [-0.24, 1.47, 0.46],
      [0, 1.46, 0.54],
      [0.24, 1.47, 0.46],
      [0.41, 1.36, 0.36],
      [0.42, 1.14, 0.32],
    ]
    const gold = { gloss: 0.9, line: 0.7, melt: 0.02 }
    sculpt({ ...gold, triangles: 400 })
      .add(ring([0, 1.41, -0.02], 0.525, 0.04, { turn: [90, 0, 90], tall: 1.4 }), trim, 'head')
      // The ridge ends above the brow.
      .carve(box([0, 1.02, 0.45], [0.3, 0.44, 0.3]), 0.012)
    const rim = sculpt({ ...gold, triangles: 420 })
    rim.add(tube(window, [0.04, 0.04, 0.04, 0.045, 0.04, 0.04, 0.04], 12), trim, 'head')
    // The centres lie at 0.545, the shell's own half width, so half of each disc stands out from
    // the side.
    for (const [, side] of SIDES) rim.add(ball([0.545 * side, 1.34, -0.02], [0.06, 0.12, 0.12]), trim, 'head')
    // Leaving here still gives a whole helmet, as shell, ridge and rim were kept when they were
    // begun.
    if (!look.plume) return
    const plume: Vec3[] = [
      [0, 1.84, 0.12],
      [0, 2.1, 0],
      [0, 2.12, -0.3],
      [0, 1.84, -0.58],
      [0, 1.5, -0.66],
    ]
    // The weights cross over between z -0.1 and -0.3: the root stays on the head, and what lies
    // further back swings with 'hat1'.
    sculpt({ melt: 0.03, triangles: 600 }).add(
      tube(plume, [0.06, 0.15, 0.18, 0.14, 0.02], 9),
      rising(look.plume, 1.6, 2.2, 0.7),
      (_x, _y, z) => ({ head: ease(-0.3, -0.1, z), hat1: ease(-0.1, -0.3, z) }),
    )
  },

  horns({ colour, trim, sculpt }) {
    // The box removes everything below 0.93 + 0.55 = 1.48. The trim ring at 1.49 covers that cut,
    // so both heights belong together.
    sculpt({ gloss: 0.8, melt: 0.02, triangles: 900 })
      .add(ball([0, 1.44, -0.02], [0.51, 0.46, 0.49]), rising(colour, 1.3, 1.85, 0.7), 'head')
      .carve(box([0, 0.93, 0], [1, 0.55, 1]), 0.02)
    const ridge: Vec3[] = [
      [0, 1.5, 0.47],
      [0, 1.74, 0.38],
      [0, 1.9, 0.1],
      [0, 1.9, -0.2],
    ]
    sculpt({ gloss: 0.6, line: 0.7, triangles: 500 })
      .add(ring([0, 1.49, -0.02], 0.5, 0.05, { flat: 0.97, tall: 1.3 }), trim, 'head')
      .add(tube(ridge, [0.05, 0.05, 0.05, 0.04], 7), trim, 'head')
    const horns = sculpt({ gloss: 0.5, triangles: 600 })
    for (const [, side] of SIDES) {
      // Starts at x 0.44, inside the cap, which is about 0.49 wide at this height, so no gap shows
      // at the root.
      const horn: Vec3[] = [
        [0.44 * side, 1.56, 0],
        [0.68 * side, 1.62, 0.02],
        [0.8 * side, 1.84, 0.06],
        [0.74 * side, 2.08, 0.1],
      ]
      const bone = (_x: number, y: number) => blend(0xa8835a, MATERIAL.bone, ease(1.55, 1.85, y))
      horns.add(tube(horn, [0.12, 0.11, 0.07, 0.01], 8), bone, 'head')
    }
  },

  hood({ colour, trim, sculpt }) {
    const cloth = rising(colour, 1, 1.85, 0.62)
    const tail: Vec3[] = [
      [0, 1.7, -0.2],
      [0, 1.78, -0.46],
      [0, 1.62, -0.7],
    ]
    // The collar at height 1 follows the chest and not the head, so it stays on the shoulders when
    // the head turns. Its larger melt softens the join.
    sculpt({ melt: 0.04, triangles: 1200 })
      .add(ball([0, 1.39, -0.05], [0.55, 0.53, 0.52]), cloth, 'head')
      .add(tube(tail, [0.3, 0.16, 0.02], 5), cloth, (_x, _y, z) => ({
        head: ease(-0.6, -0.4, z),
        hat1: ease(-0.4, -0.6, z),
      }))
      .add(ball([0, 1, -0.04], [0.4, 0.14, 0.34]), cloth, 'chest', { melt: 0.1 })
      .carve(ball([0, 1.25, 0.5], [0.38, 0.37, 0.52]), 0.04)
    // The hem is an arch: a full ring would cross the chin.
    const angles = Array.from({ length: 9 }, (_, i) => (i * 28.5 - 24) * DEGREE)
    // The angles run from -24 to 204 degrees, so both ends stop at a height of about 1.13 and
    // leave the bottom open.
    const arch = angles.map((a): Vec3 => [0.392 * Math.cos(a), 1.29 + 0.385 * Math.sin(a), 0.3])
    const radii = angles.map((_, i) => (i === 0 || i === 8 ? 0.012 : 0.034))
    sculpt({ line: 0.6, triangles: 400 }).add(tube(arch, radii, 16), trim, 'head')
  },

  winged({ colour, trim, sculpt }) {
    sculpt({ gloss: 0.9, melt: 0.02, triangles: 900 })
      .add(ball([0, 1.44, -0.02], [0.51, 0.46, 0.49]), rising(colour, 1.3, 1.85, 0.7), 'head')
      .carve(box([0, 0.93, 0], [1, 0.55, 1]), 0.02)
    sculpt({ gloss: 0.8, line: 0.7, triangles: 360 }) //
      .add(ring([0, 1.49, -0.02], 0.5, 0.045, { flat: 0.97, tall: 1.3 }), trim, 'head')
    sculpt({ gloss: 1, triangles: 160, cell: 0.022 }).add(ball([0, 1.56, 0.47], [0.055, 0.075, 0.04]), 0x58d0ff, 'head')
    const feathers = sculpt({ melt: 0.012, triangles: 900, cell: 0.026 })
    for (const [, side] of SIDES) {
      // Higher feathers are shorter and lie flatter. For the lowest, with lean 58, the centre
      // comes to x 0.5 + 0.53 * 0.18 = 0.595 and y 1.55 + 0.848 * 0.216 = 1.73.
      for (const [up, long, lean] of [
        [0, 0.36, 58],
        [0.07, 0.33, 42],
        [0.14, 0.27, 26],
      ]) {
        const [s, c] = [Math.sin(lean * DEGREE), Math.cos(lean * DEGREE)]
        const at: Vec3 = [(0.5 + c * long * 0.5) * side, 1.55 + up + s * long * 0.6, -0.06 - up * 0.4]
        const white = (_x: number, y: number) => blend(0xc8d4f4, 0xffffff, ease(1.5, 1.9, y))
        feathers.add(ball(at, [long * 0.62, 0.075, 0.035], [0, 12 * side, lean * side]), white, 'head')
      }
    }
  },
} satisfies Record<string, (h: Hatter) => void>
