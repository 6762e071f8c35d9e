/*
 * Makes what a hero holds in the hand without the weapon. An entry receives that hand's Smith,
 * places shapes through s.at and ties them to s.bone, so they follow the hand. Emblem and gem
 * colours come from the look, with a fallback where they are left out.
 */
import { blend, MATERIAL } from '../../sculpt/colour'
import { ease, SIDES, type Vec3 } from '../../sculpt/math'
import { ball, box, ring } from '../../sculpt/solids'
import type { Smith } from './smith'

export const OFFHANDS = {
  book(s) {
    const book = s.sculpt({ melt: 0.006 })
    for (const [, side] of SIDES) {
      // Opposite turns for the two halves make the book lie open.
      const turn: Vec3 = [0, -22 * side, 0]
      const cover = box(s.at(0.1 * side, 0.13, 0.05), [0.115, 0.16, 0.022], 0.014, turn)
      // Smaller than the cover and 0.03 further forward, so the cover shows as a border round the
      // pages.
      const pages = box(s.at(0.1 * side, 0.13, 0.08), [0.1, 0.145, 0.026], 0.012, turn)
      book.add(cover, s.look.emblem ?? 0x7a3ad0, s.bone).add(pages, MATERIAL.white, s.bone)
    }
  },

  shield(s) {
    // The term 0.25 * x * x draws the sides back: at x 0.27 by about 0.018, in the middle not at
    // all.
    s.plates({ gloss: 0.8 }).plate({
      outline: [
        [0, 0.29],
        [-0.24, 0.22],
        [-0.27, -0.02],
        [-0.16, -0.25],
        [0, -0.36],
        [0.16, -0.25],
        [0.27, -0.02],
        [0.24, 0.22],
      ],
      ridge: 0.17,
      thickness: 0.045,
      colour: s.trim,
      ridgeColour: s.look.emblem ?? s.look.main,
      bone: s.bone,
      // Bulges towards the enemy.
      place: ([x, y, z]) => s.at(x * 1.12 + 0.05, y * 1.12 + 0.1, z + 0.1 - 0.25 * x * x),
      centre: [0, -0.02],
    })
    s.plates().star(s.at(0.05, 0.09, 0.165), 0.13, 0.035, 0xffffff, s.bone, 0, 4)
  },

  /** Round, with a boss. */
  buckler(s) {
    const colour = s.look.emblem ?? s.look.main
    // Paint is given heights in the figure, so s.height turns them into the hand's measure first.
    // From 0.1 down to -0.3 the face darkens by up to a quarter.
    const face = (_x: number, y: number) => blend(colour, 0x201030, ease(0.1, -0.3, s.height(y)) * 0.25)
    const turn: Vec3 = [82, 0, 0]
    s.sculpt({ gloss: 0.5, triangles: 500 }).add(ball(s.at(0.05, 0.06, 0.12), [0.3, 0.05, 0.3], turn), face, s.bone)
    // The ring's radius of 0.295 follows the edge of the disc at 0.3, and both share one turn;
    // change them together.
    s.sculpt({ gloss: 0.9, triangles: 500 })
      .add(ring(s.at(0.05, 0.06, 0.12), 0.295, 0.036, { turn }), s.trim, s.bone)
      .add(ball(s.at(0.05, 0.06, 0.17), [0.1, 0.1, 0.06]), s.trim, s.bone)
  },

  /** A ball of light over the open hand. */
  orb(s) {
    const light = s.look.gem ?? 0x60d8ff
    s.sculpt({ gloss: 1, triangles: 300, shades: false }).add(
      ball(s.at(0.02, 0.24, 0.06), 0.13),
      (_x, y) => blend(light, 0xffffff, ease(0.16, 0.34, s.height(y)) * 0.6),
      s.bone,
      { glow: 0.45 },
    )
    // The ring's inner edge at 0.19 - 0.02 = 0.17 clears the ball of 0.13, so it circles the light
    // without touching it.
    s.sculpt({ gloss: 1, triangles: 420, cell: 0.02 }) //
      .add(ring(s.at(0.02, 0.24, 0.06), 0.19, 0.02, { turn: [24, 0, 18] }), s.trim, s.bone)
  },
} satisfies Record<string, (s: Smith) => void>
