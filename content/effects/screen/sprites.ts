/*
 * Paints the sheet of pictures that the screen effects are assembled from. For each entry of
 * PICTURES, screenSprites gets a blank canvas, moves the origin to its middle, runs the painter
 * and stores the pixels under the entry's name. Painters therefore draw around (0, 0) and must
 * stay within half the width and height. The helpers work on the pen's current path, so a painter
 * has to build its path before it calls inked or shining.
 */
import type { Vec2 } from '../../figures/sculpt/math'
import { aside, blank, disc, line, outline, oval, type Pen, pixelsOf, points, polygon, ROUND, starOf } from '../../paint/canvas'
import type { SheetPictures } from '../../paint/sheet'
import { INK } from '../../paint/theme'
import { SPRITES } from '../sprites'

const white = (alpha: number) => `rgba(255,255,255,${alpha})`

/**
 * The square's corners lie outside the circle and take the last stop's opacity, so the stops have
 * to end at 0 or the square would show.
 */
function radial(pen: Pen, radius: number, ...stops: [at: number, alpha: number][]): void {
  const gradient = pen.createRadialGradient(0, 0, 0, 0, 0, radius)
  for (const [at, alpha] of stops) gradient.addColorStop(at, white(alpha))
  pen.fillStyle = gradient
  pen.fillRect(-radius, -radius, 2 * radius, 2 * radius)
}

/**
 * Strokes first, so that the fill covers the inner half of the line: of a width of 6, 3 stay
 * visible outside the shape.
 */
function inked(pen: Pen, fill: string | ReturnType<Pen['createLinearGradient']>, width = 6): void {
  pen.lineJoin = pen.lineCap = 'round'
  pen.lineWidth = width
  pen.strokeStyle = INK
  pen.stroke()
  pen.fillStyle = fill
  pen.fill()
}

/** Draws along the path once for each stroke, so that a wide faint line shines around a narrow bright one. */
function shining(pen: Pen, ...strokes: [width: number, alpha: number][]): void {
  // The layers add up, so the widest goes first. On the ring, 0.12, 0.25 and 0.9 lie over each
  // other in the middle of the line and give about 0.93.
  for (const [width, alpha] of strokes) {
    pen.lineWidth = width
    pen.strokeStyle = white(alpha)
    pen.stroke()
  }
}

/**
 * The shade is bound to the pen's coordinates, so top and bottom should match the height of the
 * shape to be filled.
 */
const gold = (pen: Pen, top: number, bottom: number) => {
  const shade = pen.createLinearGradient(0, top, 0, bottom)
  shade.addColorStop(0, '#fffbd0')
  shade.addColorStop(0.5, '#ffd23a')
  shade.addColorStop(1, '#f08a12')
  return shade
}

/**
 * Width and height fall back to 128 in screenSprites, and slice is passed on as it stands.
 */
interface Sprite {
  w?: number
  h?: number
  slice?: [number, number, number, number]
  paint(pen: Pen): void
}

/** Painted around their middle, 128 x 128 unless told. White ones take the colour that they are given. */
const PICTURES: Record<string, Sprite> = {
  glow: { paint: pen => radial(pen, 64, [0, 1], [0.3, 0.55], [0.65, 0.16], [1, 0]) },

  ring: {
    paint(pen) {
      pen.beginPath()
      pen.arc(0, 0, 52, 0, ROUND)
      shining(pen, [16, 0.12], [10, 0.25], [5, 0.9])
    },
  },

  rays: {
    w: 256,
    h: 256,
    paint(pen) {
      // Fourteen beams in two alternating widths repeat every seventh of a turn. The recipes turn
      // the rays by 360 / 7 for a seamless loop, so another number of beams needs another angle
      // there.
      for (let i = 0; i < 14; i++)
        aside(pen, () => {
          pen.rotate((i / 14) * ROUND)
          // Fades to nothing at the outer end, which hides the beam's straight edge.
          const beam = pen.createLinearGradient(0, 0, 0, -126)
          beam.addColorStop(0, white(0.9))
          beam.addColorStop(1, white(0))
          pen.fillStyle = beam
          const wide = i % 2 ? 9 : 17
          pen.beginPath()
          pen.moveTo(0, 0)
          pen.lineTo(-wide, -126)
          pen.lineTo(wide, -126)
          pen.fill()
        })
    },
  },

  sparkle: {
    w: 64,
    h: 64,
    paint(pen) {
      radial(pen, 20, [0, 0.7], [1, 0])
      // Eight radii, alternately 31 and 4, make four long thin points.
      polygon(
        pen,
        starOf(8, i => (i % 2 ? 4 : 31)),
        white(1),
      )
    },
  },

  star: {
    w: 64,
    h: 64,
    paint(pen) {
      const star = starOf(10, i => (i % 2 ? 13 : 26))
      outline(pen, star)
      // Fills the path that outline has just left on the pen.
      inked(pen, gold(pen, -26, 24), 7)
      polygon(
        pen,
        star.map(([x, y]): Vec2 => [x * 0.45 - 3, y * 0.45 - 4]),
        white(0.8),
      )
    },
  },

  streak: {
    w: 128,
    h: 24,
    paint(pen) {
      // Wide and faint first, narrow and bright last. A quadratic curve reaches only half the
      // height of its control point, so 11 gives 5.5 to each side.
      for (const [height, alpha] of [
        [11, 0.25],
        [6, 0.5],
        [2.5, 1],
      ]) {
        pen.beginPath()
        pen.moveTo(-63, 0)
        pen.quadraticCurveTo(0, -height, 63, 0)
        pen.quadraticCurveTo(0, height, -63, 0)
        pen.fillStyle = white(alpha)
        pen.fill()
      }
    },
  },

  /** The glowing edge of a cell or button. */
  frame: {
    slice: [44, 44, 44, 44],
    paint(pen) {
      pen.beginPath()
      // The edge at 51 plus half of the widest stroke, 11, reaches 62 and just fits into 64.
      pen.roundRect(-51, -51, 102, 102, 22)
      shining(pen, [22, 0.07], [15, 0.14], [9, 0.3], [4, 1])
    },
  },

  /** A slanting band of light that passes over things. */
  sheen: {
    w: 96,
    h: 96,
    paint(pen) {
      const band = pen.createLinearGradient(-24, 0, 24, 0)
      for (const [at, alpha] of [
        [0, 0],
        [0.4, 0.5],
        [0.5, 1],
        [0.6, 0.5],
        [1, 0],
      ])
        band.addColorStop(at, white(alpha))
      // Slants the band: the top moves 16.8 to the right and the bottom as far to the left, so its
      // corners reach 40.8 of the 48 available.
      pen.transform(1, 0, -0.35, 1, 0, 0)
      pen.fillStyle = band
      pen.fillRect(-24, -48, 48, 96)
      // From here a fill only keeps what is already there, in proportion to its own opacity, which
      // fades the band's ends.
      pen.globalCompositeOperation = 'destination-in'
      const ends = pen.createLinearGradient(0, -48, 0, 48)
      for (const [at, alpha] of [
        [0, 0],
        [0.25, 1],
        [0.75, 1],
        [1, 0],
      ])
        ends.addColorStop(at, white(alpha))
      pen.fillStyle = ends
      // Wider than the band, because this mode erases whatever the rectangle does not cover.
      pen.fillRect(-64, -48, 128, 96)
    },
  },

  puff: {
    w: 96,
    h: 96,
    paint(pen) {
      const balls = [
        [0, 4, 27],
        [-18, 9, 18],
        [18, 10, 18],
        [-9, -13, 20],
        [14, -10, 18],
      ]
      // All dark balls come before all light ones; in a single loop a later dark ball would cover
      // its neighbour's light side.
      for (const [x, y, r] of balls) disc(pen, x, y, r, '#e4d2ba')
      for (const [x, y, r] of balls) disc(pen, x - 3, y - 5, r * 0.84, '#fff8ea')
    },
  },

  chip: {
    w: 40,
    h: 40,
    paint(pen) {
      outline(pen, points('-13,5 -7,-12 9,-11 14,4 3,13'))
      inked(pen, '#c8a888', 4)
      polygon(pen, points('-7,-12 9,-11 2,-2 -10,0'), '#f0dcc0')
    },
  },

  petal: {
    w: 48,
    h: 48,
    paint(pen) {
      pen.beginPath()
      pen.moveTo(0, -20)
      pen.bezierCurveTo(16, -14, 14, 12, 0, 20)
      pen.bezierCurveTo(-14, 12, -16, -14, 0, -20)
      pen.fillStyle = white(0.95)
      pen.fill()
      line(
        pen,
        [
          [0, -10],
          [0, 12],
        ],
        1.6,
        'rgba(120,90,110,.35)',
      )
    },
  },

  heart: {
    w: 64,
    h: 64,
    paint(pen) {
      pen.beginPath()
      // Runs from the lower tip up the left side to the notch and mirrors that on the right.
      pen.moveTo(0, 23)
      pen.bezierCurveTo(-36, 0, -22, -27, 0, -11)
      pen.bezierCurveTo(22, -27, 36, 0, 0, 23)
      inked(pen, '#ff6a8a', 6)
      oval(pen, -10, -7, 6, 4, white(0.8), -0.6)
    },
  },

  bubble: {
    w: 48,
    h: 48,
    paint(pen) {
      // The opacity peaks at 0.95 of the radius, about 20.9, and draws the thin rim.
      radial(pen, 22, [0, 0.12], [0.75, 0.3], [0.95, 0.9], [1, 0])
      oval(pen, -8, -9, 5, 3.4, white(1), -0.7)
    },
  },

  /** Foam behind a ship that moves upwards. */
  wake: {
    paint(pen) {
      pen.lineCap = 'round'
      for (const side of [-1, 1]) {
        pen.beginPath()
        pen.moveTo(side * 8, -54)
        pen.quadraticCurveTo(side * 26, -10, side * 50, 50)
        shining(pen, [13, 0.35], [6, 0.9])
      }
    },
  },

  /** Points up and to the left; its tip lies near the upper left corner. */
  finger: {
    paint(pen) {
      // The hand is drawn upright and turned about 35 degrees to the left, which brings the
      // fingertip to roughly (-39, -56). The recipe's x and y for this picture depend on that
      // point.
      pen.rotate(-0.62)
      const hand = () => {
        pen.beginPath()
        pen.moveTo(-9, -58)
        pen.bezierCurveTo(-9, -72, 11, -72, 11, -58)
        pen.lineTo(11, -20)
        pen.bezierCurveTo(20, -28, 28, -22, 28, -14)
        pen.bezierCurveTo(36, -20, 43, -13, 42, -4)
        pen.bezierCurveTo(50, -6, 54, 1, 52, 10)
        pen.bezierCurveTo(50, 38, 40, 48, 16, 50)
        pen.bezierCurveTo(-8, 51, -16, 38, -30, 16)
        pen.bezierCurveTo(-38, 3, -26, -5, -18, 3)
        pen.lineTo(-9, 12)
        pen.closePath()
      }
      hand()
      const skin = pen.createLinearGradient(-20, -60, 40, 50)
      skin.addColorStop(0, '#fffdf4')
      skin.addColorStop(0.6, '#ffe6bc')
      skin.addColorStop(1, '#f4b878')
      inked(pen, skin, 8)
      // The creases between the folded fingers come after the fill, which would otherwise cover
      // them.
      for (const [x, y] of [
        [11, -18],
        [28, -12],
        [42, -2],
      ])
        line(
          pen,
          [
            [x, y],
            [x - 1, y + 16],
          ],
          3.4,
          INK,
        )
    },
  },

  coin: { paint: SPRITES.coin },
}

export const screenSprites = (scale: number): SheetPictures =>
  Object.fromEntries(
    Object.entries(PICTURES).map(([name, { w = 128, h = 128, slice, paint }]) => {
      // Painters such as finger and sheen leave the pen turned or in another blend mode, so two
      // pictures must not share one.
      const sheet = blank(w, h, scale)
      sheet.pen.translate(w / 2, h / 2)
      paint(sheet.pen)
      return [name, { ...pixelsOf(sheet), ...(slice && { slice }) }]
    }),
  )
