/*
 * Builds hats from simple solids, one function per hat, which puts its parts into the layers it
 * gets from the `Hatter` and returns nothing. Each hat opens several sculpts, because outline,
 * gloss and triangle budget are set per sculpt and trim needs other values than cloth. The body
 * follows the head bone, while a soft tip or a plume follows `hat1`. Tilts repeat within a hat to
 * keep brim, band and hollow in line.
 */
import { blend, MATERIAL, rising } from '../../sculpt/colour'
import { ease, type Vec3 } from '../../sculpt/math'
import { ball, box, drum, ring, tube } from '../../sculpt/solids'
import type { Hatter } from './hatter'

export const CAPS = {
  wizard({ colour, trim, sculpt, plates }) {
    const felt = rising(colour, 1.5, 2.3, 0.7)
    const point: Vec3[] = [
      [0, 1.6, -0.03],
      [0, 1.82, -0.05],
      [0, 2.08, -0.13],
      [0.08, 2.26, -0.3],
      [0.2, 2.22, -0.44],
    ]
    // The tube starts with a radius of 0.45 and bulges below the brim. The box, tilted like the
    // brim and with its top near y 1.555, cuts that off. The cone is stiff up to 1.8 and follows
    // `hat1` from 1.98, so only its bent tip swings.
    sculpt({ melt: 0.05, triangles: 1100 })
      .add(drum([0, 1.58, -0.03], 0.035, 0.74, 0.72, { round: 0.03, turn: [-7, 0, 0] }), felt, 'head')
      .add(tube(point, [0.45, 0.33, 0.2, 0.11, 0.03], 14), felt, (_x, y) => ({
        head: ease(1.98, 1.8, y),
        hat1: ease(1.8, 1.98, y),
      }))
      .carve(box([0, 1.055, 0], [2, 0.5, 2], 0, [-7, 0, 0]), 0.02)
    sculpt({ line: 0.6, melt: 0.02, triangles: 300, gloss: 0.4 }) //
      .add(ring([0, 1.665, -0.03], 0.425, 0.045, { turn: [-7, 0, 0], tall: 1.5 }), trim, 'head')
    plates().star([0, 1.74, 0.455], 0.14, 0.05, MATERIAL.gold, 'head', -14)
  },

  feather({ look, colour, trim, sculpt }) {
    const felt = rising(colour, 1.5, 2, 0.66)
    sculpt({ melt: 0.03, triangles: 1000 })
      .add(ball([0, 1.6, -0.06], [0.5, 0.085, 0.62], [-10, 0, 0]), felt, 'head')
      .add(ball([0, 1.7, -0.1], [0.4, 0.25, 0.42], [-14, 0, 0]), felt, 'head')
    sculpt({ line: 0.6, triangles: 300 }) //
      .add(ring([0, 1.66, -0.08], 0.405, 0.046, { turn: [-11, 0, 0], flat: 1.04, tall: 1.4 }), trim, 'head')
    const quill: Vec3[] = [
      [0.36, 1.68, 0.08],
      [0.5, 1.92, -0.12],
      [0.5, 2.08, -0.42],
      [0.44, 2.04, -0.66],
    ]
    // The plume is on `hat1` from end to end. `??` replaces only a missing colour, so black, which
    // is 0, is kept.
    sculpt({ triangles: 400, melt: 0.02 }) //
      .add(tube(quill, [0.025, 0.085, 0.075, 0.008], 7), rising(look.plume ?? 0xff6b4a, 1.7, 2.1, 0.75), 'hat1')
  },

  straw({ colour, trim, sculpt }) {
    const straw = (x: number, y: number, z: number) => {
      // The angle around the head times 26 makes 26 stripes, moved from -1..1 to 0..1. The factor
      // must be whole, or the pattern would break at the back, where `atan2` jumps from pi to -pi.
      const stripe = Math.sin(Math.atan2(x, z) * 26) * 0.5 + 0.5
      return blend(rising(colour, 1.5, 2.05, 0.7)(x, y), 0xfff6d0, stripe * 0.16)
    }
    // A cone from radius 0.82 to 0.06, hollowed by a smaller one set 0.09 lower. That one sticks
    // out at the bottom, so the hat is open below and keeps its peak.
    sculpt({ melt: 0.03, triangles: 900 })
      .add(drum([0, 1.78, -0.05], 0.21, 0.82, 0.06, { round: 0.04, turn: [-6, 0, 0] }), straw, 'head')
      .carve(drum([0, 1.69, -0.05], 0.2, 0.76, 0.05, { turn: [-6, 0, 0] }), 0.02)
    sculpt({ line: 0.6, triangles: 260 }) //
      .add(ring([0, 1.9, -0.06], 0.2, 0.035, { turn: [-6, 0, 0], tall: 1.3 }), trim, 'head')
  },

  admiral({ colour, trim, sculpt, plates }) {
    const felt = rising(colour, 1.5, 2.1, 0.62)
    sculpt({ melt: 0.05, triangles: 1000 })
      .add(ball([0, 1.64, -0.06], [0.5, 0.26, 0.5], [-8, 0, 0]), felt, 'head')
      .add(ball([0, 1.77, 0.2], [0.68, 0.27, 0.1], [-14, 0, 0]), felt, 'head')
      .add(ball([0, 1.75, -0.34], [0.6, 0.25, 0.1], [12, 0, 0]), felt, 'head')
      .carve(box([0, 1.06, 0], [2, 0.46, 2], 0, [-8, 0, 0]), 0.02)
    // Follows the upper rim of the front flap, whose top is also at 1.77 + 0.27 = 2.04.
    const edge: Vec3[] = [
      [-0.67, 1.72, 0.2],
      [-0.42, 1.95, 0.18],
      [0, 2.04, 0.15],
      [0.42, 1.95, 0.18],
      [0.67, 1.72, 0.2],
    ]
    sculpt({ gloss: 0.6, line: 0.6, triangles: 360 }).add(tube(edge, [0.03, 0.035, 0.035, 0.035, 0.03], 12), trim, 'head')
    plates().star([0, 1.77, 0.315], 0.11, 0.03, MATERIAL.gold, 'head', -14)
  },

  turban({ look, colour, trim, sculpt }) {
    const wrap = sculpt({ melt: 0.02, triangles: 1200 })
    for (const [height, size, lean] of [
      [1.56, 0.44, 12],
      [1.66, 0.42, -14],
      [1.77, 0.34, 10],
    ]) {
      // Each roll is shaded over its own height, the first from 1.44 to 1.68. One gradient over
      // the whole turban would blur the rolls together.
      const cloth = rising(colour, height - 0.12, height + 0.12, 0.7)
      wrap.add(ring([0, height, -0.05], size, 0.105, { turn: [-8, 0, lean], flat: 1.02 }), cloth, 'head')
    }
    // Fills the hole in the top ring.
    wrap.add(ball([0, 1.8, -0.07], [0.34, 0.18, 0.34]), rising(colour, 1.7, 2, 0.8), 'head')
    // The stone is smaller than its setting but reaches further forward, 0.535 against 0.51, so
    // the trim shows as a rim. The tiny melt keeps the edge between them sharp.
    sculpt({ gloss: 1, triangles: 200, cell: 0.022 })
      .add(ball([0, 1.69, 0.47], [0.07, 0.08, 0.04]), trim, 'head')
      .add(ball([0, 1.69, 0.5], [0.045, 0.055, 0.035]), look.gem ?? 0xff4a68, 'head', { melt: 0.004 })
    const plume: Vec3[] = [
      [0, 1.74, 0.45],
      [0.02, 2.02, 0.38],
      [0.06, 2.2, 0.18],
    ]
    sculpt({ triangles: 260 }).add(tube(plume, [0.02, 0.075, 0.01], 6), rising(look.plume ?? 0xffffff, 1.7, 2.2, 0.8), 'hat1')
  },

  tall({ colour, trim, sculpt }) {
    const felt = rising(colour, 1.5, 2.2, 0.62)
    // Shared by brim, crown and band; the 5 gives the hat its sideways lean.
    const turn: Vec3 = [-8, 0, 5]
    // The crown widens from 0.36 to 0.42 towards the top and starts at about 1.63, inside the
    // brim, so the two join.
    sculpt({ melt: 0.025, triangles: 800 })
      .add(drum([0.01, 1.65, -0.04], 0.03, 0.62, 0.62, { round: 0.028, turn }), felt, 'head')
      .add(drum([-0.01, 1.9, -0.08], 0.27, 0.36, 0.42, { round: 0.05, turn }), felt, 'head')
    sculpt({ line: 0.6, triangles: 260 }) //
      .add(ring([0, 1.73, -0.05], 0.37, 0.04, { turn, tall: 1.6 }), trim, 'head')
  },
} satisfies Record<string, (h: Hatter) => void>
