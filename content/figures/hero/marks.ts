/*
 * Adds the one mark a look may name, either drawn on the skin or built as a shape of its own.
 * drawMark prepares a Drawing on the finished head and passes it on with the look. Marks that draw
 * return nothing, and the drawing then becomes the layer; marks that return layers replace it. A
 * mark that did both would lose its strokes. Positions are fixed numbers matched to the head and
 * eyes, so they must change along with those.
 */
import { type AnyColour, blend, MATERIAL, rising } from '../sculpt/colour'
import { Drawing } from '../sculpt/drawing'
import { SIDES, type Vec2, type Vec3 } from '../sculpt/math'
import type { Layer } from '../sculpt/mesh'
import { Sculpt } from '../sculpt/sculpt'
import { ball, box, ring, tube } from '../sculpt/solids'
import { SKIN } from './clothes'
import type { HeroLook } from './look'

// Marks by which single faces are recognised, such as scars. Eyes lie at a height of 1.245, .165 to each side.

interface Canvas {
  head: Sculpt
  drawing: Drawing
  /**
   * Already filled in with SKIN when the look names none.
   */
  skin: AnyColour
  look: HeroLook
}

/**
 * Strokes swell in the middle and thin out to 45 percent at both ends. A width of 0.026 gives
 * about 0.012 at the ends and the full 0.026 halfway.
 */
const strokes = (drawing: Drawing, lines: readonly Vec2[][], width: number, colour: AnyColour, lift = 0.006) => {
  for (const way of lines) drawing.stroke(way, t => width * (0.45 + Math.sin(t * Math.PI) * 0.55), lift, colour, 'head', 6)
}

const MARKS = {
  freckles({ drawing, skin }) {
    for (const [, side] of SIDES)
      for (const [x, y] of [
        [0.1, 1.1],
        [0.155, 1.085],
        [0.21, 1.105],
      ])
        drawing.oval([x * side, y], 0.012, 0.01, 0.007, blend(skin, 0x8a3a18, 0.5), 'head', { corners: 8, rings: 1 })
  },

  /** Across one brow and cheek. */
  scar({ drawing, skin }) {
    // Two strokes with a gap from 1.4 down to 1.13, which leaves the eye at 1.245 clear.
    const line: Vec2[][] = [
      [
        [0.2, 1.47],
        [0.178, 1.4],
      ],
      [
        [0.15, 1.13],
        [0.12, 1.04],
      ],
    ]
    strokes(drawing, line, 0.026, blend(skin, 0xa02838, 0.5), 0.014)
  },

  /** Two stripes of paint on each cheek. */
  paint({ drawing, look }) {
    for (const [, side] of SIDES) {
      // The second stripe is the first one moved down by 0.048.
      const line: Vec2[][] = [0, 0.048].map(low => [
        [0.15 * side, 1.115 - low],
        [0.3 * side, 1.135 - low],
      ])
      strokes(drawing, line, 0.03, look.markColour ?? look.trim ?? look.light, 0.007)
    }
  },

  /** Whiskers of those with ears of a beast. */
  whiskers({ drawing, look }) {
    for (const [, side] of SIDES) {
      const line: Vec2[][] = [
        [
          [0.2 * side, 1.1],
          [0.33 * side, 1.125],
        ],
        [
          [0.2 * side, 1.065],
          [0.33 * side, 1.06],
        ],
      ]
      strokes(drawing, line, 0.014, blend(look.hairColour, 0x2a1018, 0.5), 0.008)
    }
  },

  /** A jewel on the brow. */
  jewel({ look }) {
    return [
      new Sculpt({ cell: 0.018, triangles: 120, gloss: 1, line: 0.5 }).add(
        ball([0, 1.42, 0.42], [0.026, 0.036, 0.02]),
        look.markColour ?? look.gem ?? 0xff5a70,
        'head',
      ),
    ]
  },

  glasses({ look }) {
    const frame = new Sculpt({ cell: 0.02, triangles: 620, gloss: 0.9, line: 0.35, trim: false, shades: false })
    const metal = look.markColour ?? MATERIAL.gold
    for (const [, side] of SIDES) {
      // Centred at 0.168 and 1.235, almost exactly on the eye. The turn of 84 degrees stands the
      // ring upright, and 14 degrees to either side follow the curve of the face.
      frame.add(ring([0.168 * side, 1.235, 0.475], 0.125, 0.013, { turn: [84, 0, -14 * side] }), metal, 'head')
      // Runs back from the outer edge of the ring to x 0.455, where the round ear sits.
      const arm: Vec3[] = [
        [0.29 * side, 1.25, 0.43],
        [0.4 * side, 1.26, 0.3],
        [0.455 * side, 1.25, 0.04],
      ]
      frame.add(tube(arm, [0.014, 0.013, 0.012], 5), metal, 'head')
    }
    const bridge: Vec3[] = [
      [-0.05, 1.25, 0.485],
      [0, 1.268, 0.492],
      [0.05, 1.25, 0.485],
    ]
    // add hands back the sculpt itself, so this list holds the whole frame and not just the
    // bridge.
    return [frame.add(tube(bridge, [0.013, 0.013, 0.013], 4), metal, 'head')]
  },

  /** Over the eye that is turned away, so that the other one can be seen in battle. */
  patch({ drawing, look }) {
    const cloth = look.markColour ?? 0x2a2030
    drawing.oval([-0.17, 1.245], 0.115, 0.125, 0.022, cloth, 'head', { power: 2.4, rings: 3 })
    // The first strip climbs from the patch across the brow to the other side, the second runs
    // down and outwards from it, so together they read as one band behind the patch.
    const band: Vec2[][] = [
      [
        [-0.08, 1.33],
        [0.12, 1.46],
        [0.3, 1.52],
      ],
      [
        [-0.26, 1.2],
        [-0.36, 1.14],
      ],
    ]
    for (const way of band) drawing.stroke(way, 0.03, 0.021, cloth, 'head', 8)
  },

  /** Cloth over nose and mouth. */
  mask({ look }) {
    const cloth = rising(look.markColour ?? look.main, 0.95, 1.2, 0.78)
    const mask = new Sculpt({ cell: 0.028, melt: 0.1, triangles: 620, shades: false, line: 0.6 })
    // Slightly larger than the cheeks of the head, 0.262 against 0.24 in width and 0.27 against
    // 0.25 in depth. Without that margin skin would show through the cloth.
    for (const side of [1, -1]) mask.add(ball([0.15 * side, 1.14, 0.13], [0.262, 0.185, 0.27]), cloth, 'head')
    mask
      .add(ball([0, 1.05, 0.17], [0.15, 0.1, 0.165]), cloth, 'head')
      .add(ball([0, 1.14, 0.42], [0.07, 0.06, 0.06]), cloth, 'head', { melt: 0.06 })
    // The first box removes all above 1.65 - 0.5 = 1.15 to free the eyes, the second all behind
    // -0.95 + 0.9 = -0.05 to free the back of the head.
    return [mask.carve(box([0, 1.65, 0], [1, 0.5, 1]), 0.02).carve(box([0, 1.1, -0.95], [1, 1, 0.9]), 0.02)]
  },
} satisfies Record<string, (canvas: Canvas) => Layer[] | undefined>

export type Mark = keyof typeof MARKS

export function drawMark(head: Sculpt, look: HeroLook): Layer[] {
  if (!look.mark) return []
  const drawing = new Drawing(head)
  const made = MARKS[look.mark]({ head, drawing, skin: look.skin ?? SKIN, look })
  // Nothing returned means the mark was drawn, so the drawing itself is the layer.
  return made ?? [drawing]
}
