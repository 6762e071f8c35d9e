/*
 * Paints the sprites for effects, each as a function that draws on the pen it is given. The grey
 * group encodes two things in its shades: dark areas keep the effect's colour and bright ones turn
 * it towards white. The painted group has fixed colours, and SPRITES joins both under their names.
 * Painters lay wide or dark shapes first and narrow or bright ones over them, so the order of the
 * calls matters. Several leave the pen rotated or in another blend mode, so the caller has to
 * supply a fresh or restored pen for each sprite.
 */
import type { EffectSprite, GreyEffectSprite, PaintedEffectSprite } from '#engine/formats'
import type { Vec2 } from '../figures/sculpt/math'
import { aside, disc, line, outline, oval, type Pen, points, polygon, ROUND, starOf } from '../paint/canvas'

// Each sprite is painted around (0, 0) and reaches 64 to all sides.

/** Where a grey sprite is white, the effect's colour turns white too. */
const grey = (white: number, alpha = 1) => `rgba(${white},${white},${white},${alpha})`

/**
 * Fills the whole square whatever the radius is. Everything beyond the radius takes the last stop,
 * so a soft spot has to end with an alpha of 0.
 */
function radial(pen: Pen, radius: number, ...stops: [at: number, white: number, alpha: number][]): void {
  const gradient = pen.createRadialGradient(0, 0, 0, 0, 0, radius)
  for (const [at, white, alpha] of stops) gradient.addColorStop(at, grey(white, alpha))
  pen.fillStyle = gradient
  pen.fillRect(-64, -64, 128, 128)
}

/**
 * Two points for each corner, the even ones outside and the odd ones in the notches: 5 corners
 * need 10 points.
 */
const star = (corners: number, outer: number, inner: number) => starOf(corners * 2, i => (i % 2 ? inner : outer))

/**
 * Starts a new path, so a path begun before the call is lost. Without angles it draws the full
 * circle.
 */
function arc(pen: Pen, radius: number, width: number, colour: string, from = 0, to = ROUND): void {
  pen.beginPath()
  pen.arc(0, 0, radius, from, to)
  pen.lineWidth = width
  pen.lineCap = 'round'
  pen.strokeStyle = colour
  pen.stroke()
}

/**
 * Scales around (0, 0) into a new list; the given points stay unchanged.
 */
const grown = (points: readonly Vec2[], by: number) => points.map(([x, y]): Vec2 => [x * by, y * by])

/**
 * The Record type turns a missing or misspelt sprite name into a compile error.
 */
const GREY: Record<GreyEffectSprite, (pen: Pen) => void> = {
  glow: pen => radial(pen, 62, [0, 120, 1], [0.14, 50, 0.8], [0.45, 0, 0.34], [1, 0, 0]),

  sparkle(pen) {
    // A dark halo, a grey star, a slightly smaller white star and a white core, in that order. The
    // grey one reaches 62 and the white one 50, which leaves a rim at the tips.
    radial(pen, 40, [0, 120, 0.8], [1, 0, 0])
    polygon(pen, star(4, 62, 7), grey(70))
    polygon(pen, star(4, 50, 5), grey(255))
    radial(pen, 12, [0, 255, 1], [1, 255, 0])
  },

  streak(pen) {
    for (const [width, white, alpha] of [
      [15, 0, 0.35],
      [10, 60, 0.8],
      [5, 255, 1],
    ]) {
      pen.beginPath()
      pen.moveTo(-60, 0)
      // The control point at 34 puts the thickest place right of the middle, near x 16, and leaves
      // a long tail on the left.
      pen.quadraticCurveTo(34, -width, 58, 0)
      pen.quadraticCurveTo(34, width, -60, 0)
      pen.fillStyle = grey(white, alpha)
      pen.fill()
    }
  },

  ring(pen) {
    // Half of the width of 15 added to the radius of 50 reaches 57.5, within the 64.
    arc(pen, 50, 15, grey(0, 0.4))
    arc(pen, 50, 8, grey(0, 0.9))
    arc(pen, 50, 2.5, grey(170))
  },

  puff(pen) {
    const balls = [
      [0, 4, 36],
      [-24, 12, 24],
      [24, 14, 24],
      [-12, -18, 26],
      [18, -14, 24],
    ]
    for (const [x, y, radius] of balls) disc(pen, x, y, radius, grey(0))
    // The light balls now show only where dark ones already are, so the shifted highlights cannot
    // widen the outline.
    pen.globalCompositeOperation = 'source-atop'
    for (const [x, y, radius] of balls) disc(pen, x - 5, y - 7, radius * 0.84, grey(150, 0.55))
  },

  flame(pen) {
    for (const [size, white] of [
      [1, 0],
      [0.7, 60],
      [0.4, 190],
    ]) {
      // Measures height upwards from the foot at y 50, so the three flames shrink towards the same
      // base. The tip at 112 lies at y -62 for size 1 and at 5.2 for size 0.4.
      const at = (x: number, up: number): Vec2 => [x * size, 50 - up * size]
      pen.beginPath()
      pen.moveTo(0, 50)
      pen.bezierCurveTo(-46 * size, 50, ...at(-40, 44), ...at(-14, 74))
      pen.quadraticCurveTo(...at(-8, 56), ...at(0, 60))
      pen.quadraticCurveTo(...at(4, 90), ...at(12, 112))
      pen.bezierCurveTo(...at(16, 70), ...at(48, 40), ...at(36, 16))
      pen.quadraticCurveTo(26 * size, 50, 0, 50)
      pen.fillStyle = grey(white)
      pen.fill()
    }
  },

  crescent(pen) {
    for (const [thick, white, alpha] of [
      [1, 0, 0.55],
      [0.7, 90, 0.8],
      [0.34, 255, 1],
    ]) {
      pen.beginPath()
      pen.arc(-14, 0, 58, -1.32, 1.32)
      // Runs backwards along the inner edge to close the sickle. Its centre moves left as thick
      // grows: a thick of 1 leaves about 25 at the widest place and 0.34 about 6, both along the
      // same outer edge.
      pen.arc(-14 - 28 * thick, 0, 62 - thick, 1.05, -1.05, true)
      pen.closePath()
      pen.fillStyle = grey(white, alpha)
      pen.fill()
    }
  },

  shard(pen) {
    // Used by both polygons, so the lighter half ends exactly on the dark outline.
    const left = points('0,58 -12,40 -18,-14')
    polygon(pen, [[0, -60], [18, -14], [12, 40], ...left], grey(20))
    polygon(pen, [[0, -60], ...left], grey(150))
    polygon(pen, points('0,-60 4,-10 0,40 -5,-12'), grey(255))
  },

  plus(pen) {
    const cross = points('-9,-30 9,-30 9,-9 30,-9 30,9 9,9 9,30 -9,30 -9,9 -30,9 -30,-9 -9,-9')
    for (const [width, white] of [
      [20, 0],
      [5, 150],
    ]) {
      polygon(pen, cross, grey(white))
      // The first corner is added again to close the line. The width of 20 makes a dark rim of 10
      // around the cross, and the second pass brightens the inside.
      line(pen, [...cross, cross[0]], width, grey(white))
    }
  },

  leaf(pen) {
    pen.rotate(0.5)
    for (const [size, white] of [
      [1, 10],
      [0.6, 130],
    ]) {
      pen.beginPath()
      pen.moveTo(-48 * size, 0)
      pen.quadraticCurveTo(0, -34 * size, 50 * size, 0)
      pen.quadraticCurveTo(0, 34 * size, -48 * size, 0)
      pen.fillStyle = grey(white)
      pen.fill()
    }
    // The stalk starts at -60 while the blade starts at -48, so 12 of it stick out.
    line(
      pen,
      [
        [-60, 3],
        [34, 0],
      ],
      3,
      grey(10),
    )
  },

  circle(pen) {
    radial(pen, 62, [0, 0, 0.34], [0.8, 0, 0.3], [1, 0, 0])
    arc(pen, 59, 3.4, grey(90))
    arc(pen, 46, 1.6, grey(70, 0.85))
    arc(pen, 26, 2, grey(70, 0.9))
    arc(pen, 22, 1, grey(70, 0.7))
    // Two triangles half a turn apart make a six-pointed star whose tips touch the ring at 46.
    for (const turn of [0, Math.PI]) {
      const triangle = starOf(3, () => 46, turn - Math.PI / 2)
      line(pen, [...triangle, triangle[0]], 2.2, grey(80))
    }
    for (let i = 0; i < 12; i++) {
      aside(pen, () => {
        // Angles count from zero each time, which relies on aside putting the pen back after every
        // sign.
        pen.rotate((i / 12) * ROUND)
        // Halfway between the rings at 46 and 59.
        pen.translate(0, -52.5)
        // Four signs for twelve places, so each appears three times. RUNES is set further down, so
        // this painter cannot run while the module is still loading.
        RUNES[i % RUNES.length].forEach(stroke => {
          line(pen, stroke, 1.7, grey(170))
        })
      })
    }
  },

  star(pen) {
    for (const [outer, inner, white] of [
      [54, 25, 0],
      [44, 20, 120],
      [26, 12, 255],
    ]) {
      polygon(pen, star(5, outer, inner), grey(white))
      // Only the dark layer gets the thick line, which rounds its corners and widens the rim by 4.
      // The top point is repeated to close it.
      if (white === 0) line(pen, [...star(5, outer, inner), [0, -outer]], 8, grey(0))
    }
  },

  burst(pen) {
    const spikes = [60, 46, 54, 42, 62, 48, 56, 44, 60, 50, 46]
    // Even points take a spike and odd ones the notch at 26. Halving the index maps 0 to 20 onto
    // the 11 spikes, so the list needs half as many entries as there are points.
    const shape = starOf(22, i => (i % 2 ? 26 : spikes[i >> 1]), 0)
    polygon(pen, shape, grey(0))
    polygon(pen, grown(shape, 0.74), grey(90))
    polygon(pen, grown(shape, 0.44), grey(240))
  },

  disc: pen => radial(pen, 60, [0, 0, 0.62], [0.55, 0, 0.5], [0.8, 0, 0.2], [1, 0, 0]),

  scorch(pen) {
    for (let i = 0; i < 9; i++) {
      aside(pen, () => {
        // Nine rays 40 degrees apart, with lengths that repeat as 56, 44 and 32.
        pen.rotate((i / 9) * ROUND + 0.2)
        polygon(
          pen,
          [
            [4, -5],
            [56 - (i % 3) * 12, 0],
            [4, 5],
          ],
          grey(0),
        )
      })
    }
    // Comes last, to cover the blunt inner ends of the rays.
    radial(pen, 46, [0, 0, 0.9], [0.6, 0, 0.5], [1, 0, 0])
  },

  column(pen) {
    const across = pen.createLinearGradient(-50, 0, 50, 0)
    for (const [at, white, alpha] of [
      [0, 0, 0],
      [0.25, 20, 0.5],
      [0.5, 120, 0.85],
      [0.75, 20, 0.5],
      [1, 0, 0],
    ])
      across.addColorStop(at, grey(white, alpha))
    pen.fillStyle = across
    pen.fillRect(-64, -64, 128, 128)
    // The second fill only scales the opacity of the first and adds no colour. In the middle, at
    // 0.55 of the height, 0.85 times 0.8 leaves 0.68.
    pen.globalCompositeOperation = 'destination-in'
    const along = pen.createLinearGradient(0, -64, 0, 64)
    for (const [at, alpha] of [
      [0, 0],
      [0.55, 0.8],
      [0.92, 1],
      [1, 0],
    ])
      along.addColorStop(at, grey(0, alpha))
    pen.fillStyle = along
    pen.fillRect(-64, -64, 128, 128)
  },

  swirl(pen) {
    for (let i = 0; i < 3; i++) {
      // Three arcs at radii 54, 40 and 26, each starting 2 radians after the one before.
      arc(pen, 54 - i * 14, 12 - i * 2, grey(20, 0.6), i * 2, i * 2 + 4.2)
      // Starts and ends 0.2 radians inside the dark arc, so that a dark border also stays at the
      // ends.
      arc(pen, 54 - i * 14, 5 - i, grey(i ? 255 : 140), i * 2 + 0.2, i * 2 + 4)
    }
  },

  bolt(pen) {
    const way = points('10,-54 -9,-36 8,-24 -12,4 7,14 -4,54')
    // Each twig begins at a corner of the main way, (8, -24) and (-12, 4); move them together.
    const twigs: Vec2[][] = [points('8,-24 26,-12 22,4'), points('-12,4 -30,14 -26,30')]
    for (const [width, white, alpha] of [
      [16, 0, 0.28],
      [9, 0, 0.75],
      [4, 255, 1],
    ]) {
      line(pen, way, width, grey(white, alpha))
      for (const twig of twigs) line(pen, twig, width * 0.55, grey(white, alpha))
    }
  },

  bubble(pen) {
    // Darkest at 0.96 of the radius, close to 52, where the rim is.
    radial(pen, 54, [0, 0, 0.25], [0.7, 0, 0.5], [0.96, 0, 0.95], [1, 0, 0])
    arc(pen, 47, 6, grey(60))
    arc(pen, 36, 8, grey(230, 0.9), 3.6, 4.6)
    disc(pen, 20, 22, 6, grey(200, 0.8))
  },

  snowflake(pen) {
    // The widths are the outer loop, so all dark arms lie below all bright ones. The other way
    // round, each new dark arm would cover the bright middle.
    for (const [width, white, alpha] of [
      [13, 0, 0.55],
      [6, 220, 1],
    ]) {
      for (let i = 0; i < 6; i++) {
        aside(pen, () => {
          pen.rotate((i / 6) * ROUND)
          line(
            pen,
            [
              [0, 0],
              [0, -54],
            ],
            width,
            grey(white, alpha),
          )
          const barbs = points('-14,-48 0,-32 14,-48')
          line(pen, barbs, width * 0.85, grey(white, alpha))
        })
      }
    }
  },

  /** Seen from the front: a clear middle, a bright rim, a gleam at the upper left. */
  dome(pen) {
    radial(pen, 60, [0, 0, 0.08], [0.6, 0, 0.2], [0.88, 10, 0.62], [0.95, 90, 0.95], [1, 0, 0])
    // Limits the cells to what the dome has already covered, because the grid reaches beyond the
    // circle.
    pen.globalCompositeOperation = 'source-atop'
    for (let row = -4; row <= 4; row++) {
      for (let i = -4; i <= 4; i++) {
        aside(pen, () => {
          // Shifts every other row by half a cell, 10.5. The bit test also gives 1 for negative
          // odd rows.
          pen.translate((i + (row & 1 ? 0.5 : 0)) * 21, row * 18)
          const cell = starOf(6, () => 11)
          line(pen, [...cell, cell[0]], 1.6, grey(120, 0.45))
        })
      }
    }
    // Back to normal painting for the gleams.
    pen.globalCompositeOperation = 'source-over'
    arc(pen, 47, 7, grey(255, 0.75), 3.5, 4.5)
    arc(pen, 47, 5, grey(255, 0.6), 4.68, 4.8)
  },

  feather(pen) {
    pen.rotate(0.6)
    for (const [size, white] of [
      [1, 0],
      [0.78, 130],
    ]) {
      pen.beginPath()
      pen.moveTo(-56 * size, 4)
      // The heights of both ends are not scaled, so the two layers keep their tips at the same
      // level.
      pen.bezierCurveTo(-30 * size, -30 * size, 30 * size, -30 * size, 56 * size, -6)
      pen.bezierCurveTo(34 * size, 16 * size, -20 * size, 24 * size, -56 * size, 4)
      pen.fillStyle = grey(white)
      pen.fill()
    }
    line(pen, points('-62,6 0,-2 44,-6'), 3, grey(255))
  },
}

/** Signs in the rim of the magic circle, as strokes. */
const RUNES: Vec2[][][] = [
  [points('-2.5,4 0,-4 2.5,4')],
  [
    [
      [0, 4],
      [0, -4],
    ],
    [
      [-2.5, -1],
      [2.5, -1],
    ],
  ],
  [points('-2.5,-4 2.5,0 -2.5,4')],
  [points('0,-4 2.8,0 0,4 -2.8,0 0,-4')],
]

/**
 * Shared by the coin's face and its edge, so that both views match.
 */
const COIN_RIM = '#7a3c10'

const PAINTED: Record<PaintedEffectSprite, (pen: Pen) => void> = {
  coin(pen) {
    disc(pen, 0, 0, 56, COIN_RIM)
    disc(pen, 0, 0, 49, '#ffb21e')
    disc(pen, -3, -4, 44, '#ffd94a')
    disc(pen, 0, 0, 33, '#f09a14')
    // Shifted by (2, 3) against the darker disc below, which leaves a crescent of shade at the
    // upper left and makes the field look sunken.
    disc(pen, 2, 3, 31, '#ffc22e')
    polygon(pen, star(5, 24, 11), '#fff3a8')
    arc(pen, 44, 6, '#fff8d8', 3.5, 4.6)
  },

  coinEdge(pen) {
    // The heights 56 and 49 equal the radii of the coin's outer discs, so the two views are
    // equally tall.
    oval(pen, 0, 0, 26, 56, COIN_RIM)
    oval(pen, 0, 0, 20, 49, '#ffb21e')
    oval(pen, -4, -4, 12, 40, '#ffe27a')
  },

  arrow(pen) {
    // The fill covers the inner half of the outline, so 3 of its 6 remain. The tail at -61
    // therefore just reaches 64.
    const part = (points: Vec2[], colour: string) => {
      outline(pen, points)
      pen.lineJoin = 'round'
      pen.lineWidth = 6
      pen.strokeStyle = '#3a1c28'
      pen.stroke()
      pen.fillStyle = colour
      pen.fill()
    }
    // The shaft comes first, so that the feathers and the head cover its ends.
    part(points('-58,-3 34,-3 34,3 -58,3'), '#c88a50')
    part(points('-61,-13 -40,-13 -28,0 -40,13 -61,13 -50,0'), '#ff6b4a')
    part(points('28,-13 60,0 28,13 36,0'), '#e8f2ff')
  },

  stone(pen) {
    const body = points('-34,10 -18,-26 14,-32 36,-4 20,28 -16,30')
    // Drawn before the body, which hides the inner half of the line.
    line(pen, [...body, body[0]], 8, '#4a3848')
    polygon(pen, body, '#9a8c88')
    polygon(pen, points('-18,-26 14,-32 6,-8 -26,0'), '#d0c4b8')
  },
}

/**
 * If a name stood in both groups, the painted version would win.
 */
export const SPRITES: Record<EffectSprite, (pen: Pen) => void> = { ...GREY, ...PAINTED }
