/*
 * Makes the bladed weapons from flat outlines and sculpted grips. An entry gets a Smith for the
 * weapon hand and one for the other hand; the Smith supplies the bone, the size, the colours and
 * the functions that place points at the hand. Outlines are written with x across and y along the
 * weapon, then turned into plates with a raised ridge. A blade colour in the look replaces the
 * steel, and most ridges are then mixed from it to stay lighter than the edge.
 */
import { type AnyColour, blend, MATERIAL } from '../../sculpt/colour'
import { mix, SIDES, type Vec2, type Vec3 } from '../../sculpt/math'
import { ball, box, cone, ring, tube } from '../../sculpt/solids'
import { BRIGHT_STEEL, type Smith, STEEL, shaft } from './smith'

/**
 * Shared by sword, greatsword and daggers, which differ only in length, width and colours. Guard,
 * grip and stone do not grow with long or wide, only with the size of the Smith.
 */
function blade(s: Smith, long: number, wide: number, colour: AnyColour, ridge: AnyColour): void {
  // Widest at 62 percent of the length. A sword of 1.02 by 0.2 is 0.1 to each side at the guard,
  // 0.116 at a height of 0.63, and ends in a point at 1.02.
  const outline: Vec2[] = [
    [wide * 0.5, 0.12],
    [wide * 0.58, long * 0.62],
    [0, long],
    [-wide * 0.58, long * 0.62],
    [-wide * 0.5, 0.12],
  ]
  // Has one point for each in the outline, in the same order. Keep the two lists in step.
  const inner: Vec2[] = [
    [wide * 0.12, 0.13],
    [wide * 0.16, long * 0.6],
    [0, long * 0.86],
    [-wide * 0.16, long * 0.6],
    [-wide * 0.12, 0.13],
  ]
  s.plates().plate({
    outline,
    ridge: inner,
    thickness: 0.032,
    colour: s.look.blade ?? colour,
    ridgeColour: s.look.blade ? blend(s.look.blade, 0xffffff, 0.55) : ridge,
    bone: s.bone,
    place: s.flat,
    centre: [0, long * 0.45],
  })
  // Rises towards both ends, 0.13 against about 0.08, and runs diagonally in x and z.
  const guard = [s.at(-0.123, 0.13, -0.102), s.at(-0.062, 0.085, -0.051), s.at(0.062, 0.08, 0.051), s.at(0.123, 0.13, 0.102)]
  s.sculpt({ gloss: 0.9 })
    .add(tube(guard, [0.02 * s.size, 0.038 * s.size, 0.038 * s.size, 0.02 * s.size], 6), s.trim, s.bone)
    .add(cone(s.at(0, 0.05), s.at(0, -0.11), 0.03 * s.size, 0.028 * s.size), MATERIAL.darkLeather, s.bone, { melt: 0.004 })
    .add(ball(s.at(0, -0.14), 0.045 * s.size), s.trim, s.bone, { melt: 0.004 })
  const stone: Vec3 = [0.052 * s.size, 0.052 * s.size, 0.058 * s.size]
  s.sculpt({ gloss: 1, triangles: 160, cell: 0.02 }).add(ball(s.at(0, 0.095), stone), s.look.gem ?? 0xff4a5a, s.bone)
}

export const BLADES = {
  sword: s => blade(s, 1.02, 0.2, STEEL, 0xe8f2ff),

  greatsword: s => blade(s, 1.28, 0.3, 0x8fa0c0, 0xd8e4fa),

  daggers(s, other) {
    // Each hand brings its own bone and placing, so the pair moves independently.
    for (const hand of [s, other]) blade(hand, 0.56, 0.15, 0x9fb4cc, 0xe6f4ff)
  },

  axe(s) {
    shaft(s, -0.28, 0.84, 0.032).add(ball(s.at(0, 0.66), [0.06, 0.12, 0.07]), s.trim, s.bone, { melt: 0.005 })
    const edge: Vec2[] = [
      [0.04, 0.54],
      [0.2, 0.46],
      [0.34, 0.34],
      [0.4, 0.64],
      [0.36, 0.94],
      [0.2, 0.82],
      [0.04, 0.76],
    ]
    for (const [, side] of SIDES) {
      const outline = edge.map(([x, y]): Vec2 => [x * side, y])
      // Mirroring x reverses the direction in which the outline runs; turning the list round
      // restores it, so both halves of the axe face the same way.
      if (side < 0) outline.reverse()
      // Ridge points are the outline drawn 45 percent towards the middle at 0.16, 0.65. The point
      // 0.4, 0.64 becomes about 0.29, 0.64.
      s.plates().plate({
        outline,
        ridge: outline.map(([x, y]): Vec2 => [mix(x, 0.16 * side, 0.45), mix(y, 0.65, 0.45)]),
        thickness: 0.035,
        colour: s.look.blade ?? STEEL,
        ridgeColour: s.look.blade ? blend(s.look.blade, 0xffffff, 0.55) : BRIGHT_STEEL,
        bone: s.bone,
        place: s.flat,
        centre: [0.16 * side, 0.65],
      })
    }
  },

  /** Slim and slightly bent. */
  katana(s) {
    // Sideways bend at t along the blade: 0 at the guard, 0.0225 halfway, 0.09 at t = 1. Edges,
    // tip and ridge all use it, so the whole blade bends alike.
    const bow = (t: number) => 0.09 * t * t
    const edge = (side: number) =>
      Array.from({ length: 6 }, (_, i): Vec2 => {
        const t = i / 5
        return [bow(t) + side * mix(0.055, 0.045, t), 0.1 + t * 0.98]
      })
    // Goes up one edge, round the tip and down the other. The second edge has to be reversed, or
    // the outline would cross itself.
    const outline: Vec2[] = [...edge(1), [bow(1.06) + 0.02, 1.2], ...edge(-1).reverse()]
    // The ridge finds t again from the height, as (y - 0.1) / 0.98, and draws each point 70
    // percent towards the bent middle line. At t = 1 the edge at 0.135 gives about 0.104.
    s.plates().plate({
      outline,
      ridge: outline.map(([x, y]): Vec2 => [mix(x, bow((y - 0.1) / 0.98), 0.7), y]),
      thickness: 0.02,
      colour: s.look.blade ?? STEEL,
      ridgeColour: 0xf0f6ff,
      bone: s.bone,
      place: s.flat,
      centre: [bow(0.45), 0.55],
    })
    s.sculpt({ gloss: 0.8 })
      .add(ring(s.at(0, 0.08), 0.08 * s.size, 0.022 * s.size), s.trim, s.bone)
      .add(cone(s.at(0, 0.05), s.at(0, -0.2), 0.03 * s.size, 0.028 * s.size), s.look.gem ?? 0x3a3a5c, s.bone, { melt: 0.004 })
  },

  scythe(s) {
    shaft(s, -0.5, 0.98, 0.03).add(ball(s.at(0, 0.95), 0.06), s.trim, s.bone, { melt: 0.005 })
    const arc = (radius: number, from: number, to: number, drop: number) =>
      Array.from({ length: 8 }, (_, i): Vec2 => {
        const a = mix(from, to, i / 7)
        // At 1.5 radians the point is almost straight above the centre, at about -0.03, 1.08 for
        // the outer arc; at 0.28 it has swung out and down to about -0.61, 0.60.
        return [0.02 - Math.cos(a) * radius, 0.42 + drop + Math.sin(a) * radius]
      })
    // The outer arc runs from shaft to tip and the inner one back again, which closes the outline
    // without a crossing. The smaller radius gives the blade its width.
    const outline = [...arc(0.66, 1.5, 0.28, 0), ...arc(0.55, 0.3, 1.5, -0.02)]
    s.plates().plate({
      outline,
      ridge: 0.06,
      thickness: 0.025,
      colour: s.look.blade ?? STEEL,
      ridgeColour: s.look.blade ? blend(s.look.blade, 0xffffff, 0.5) : BRIGHT_STEEL,
      bone: s.bone,
      place: s.flat,
      centre: [-0.34, 0.94],
    })
  },

  /** Three blades on each fist. */
  claws(s, other) {
    for (const hand of [s, other]) {
      hand
        .sculpt({ gloss: 0.8, triangles: 300 }) //
        .add(box(hand.at(0, 0.05, 0.04), [0.1, 0.05, 0.09], 0.02), hand.trim, hand.bone)
      // The same outline moved sideways three times. Its tip at x + 0.05 leans the same way on all
      // three.
      for (const x of [-0.075, 0, 0.075]) {
        hand.plates().plate({
          outline: [
            [x + 0.028, 0.06],
            [x + 0.026, 0.3],
            [x + 0.05, 0.5],
            [x - 0.014, 0.36],
            [x - 0.028, 0.06],
          ],
          ridge: 0.6,
          thickness: 0.02,
          colour: hand.look.blade ?? STEEL,
          ridgeColour: 0xf0f6ff,
          bone: hand.bone,
          // Pushes the blades 0.08 forward in the hand, in front of the middle of the box that
          // holds them.
          place: ([px, py, pz]) => hand.at(px, py, pz + 0.08),
        })
      }
    }
  },
} satisfies Record<string, (s: Smith, other: Smith) => void>
