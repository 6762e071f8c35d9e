/*
 * Paints the pieces of a garden board and what lies behind it: plants and stones for single cells,
 * a bed of two by two cells, a cart, the chequered lawn and a full-screen backdrop. Foliage comes
 * from one routine that paints overlapping discs, mostly with the same bush layout in different
 * shades. Cell pictures start with a common shadow and then add their own paint. The lawn's grid
 * and stalls repeat the cell size as plain numbers, so a new cell size has to be carried through
 * all of them. The lawn and the backdrop each scatter details from their own seeded source, where
 * an extra draw would shift the later ones.
 */
import { seeded } from '#core/math/random'
import { cloud, pine } from './landscapes'
import { object } from './objects'
import {
  blur,
  circle,
  ellipse,
  fullScreen,
  group,
  linear,
  type Picture,
  path,
  picture,
  radial,
  rect,
  repeat,
  stroke,
} from './svg'
import { darker, INK, MATERIALS, type Shades, WOOD } from './theme'

// The overgrown garden that the mine is dug through. A cell is 100 x 135.

const SHRUB: Shades = ['#c4f06e', '#5cb93c', '#27752f']
const THORN: Shades = ['#6fd6b4', '#23897f', '#124a56']
const shadow = () => ellipse(50, 120, 48, 13, '#1a0606', { opacity: 0.35, filter: blur(3) })

/** Round clumps of leaves under one outline: x, y and radius of each. */
function clumps(circles: readonly (readonly [number, number, number])[], [light, mid, dark]: Shades): string {
  // Used in two passes. The first lays down all the dark discs, 2.5 larger; the second covers them
  // with the coloured ones, so the rim survives only around the whole clump. In a single pass each
  // disc would show its rim on top of its neighbours.
  const each = (paint: (x: number, y: number, r: number) => string) => circles.map(([x, y, r]) => paint(x, y, r)).join('')
  const leaf = (x: number, y: number) => path(`M${x - 6} ${y} q3 5 6 0 q3 5 6 0`, 'none', { ...stroke(dark, 2), opacity: 0.55 })
  return (
    each((x, y, r) => circle(x, y, r + 2.5, darker(dark, 0.45))) +
    each((x, y, r) => circle(x, y, r, radial(`${light} ${mid}@0.55 ${dark}`, 0.36, 0.26, 0.8)) + leaf(x + r * 0.15, y + r * 0.2))
  )
}

/**
 * With the rim of 2.5 the discs span 1.5 to 98.5 across and 5.5 to 127.5 down, which fits a cell
 * of 100 x 135. Later discs lie in front. `as const` keeps the entries as triples, which `clumps`
 * asks for.
 */
const BUSH = [
  [50, 34, 26],
  [27, 56, 23],
  [73, 54, 23],
  [25, 98, 21],
  [75, 98, 21],
  [50, 72, 28],
  [50, 104, 21],
] as const
/**
 * 1.257 is about a fifth of a full turn in radians, which spreads five petals evenly. The flower
 * reaches 8 from its middle.
 */
const blossom = (x: number, y: number, colour: string) =>
  repeat(5, i => circle(x + Math.cos(i * 1.257) * 4.6, y + Math.sin(i * 1.257) * 4.6, 3.4, colour)) + circle(x, y, 2.6, '#ffc02e')
/**
 * The shadow goes first so that the paint stands on it.
 */
const cell = (paint: () => string) => picture(100, 135, () => shadow() + paint())

export const shrub = () => cell(() => clumps(BUSH, SHRUB) + blossom(32, 48, '#fff') + blossom(68, 84, '#fff'))

export const thornBush = () =>
  cell(() => {
    // Ten spikes, 36 degrees apart. The turn applies before the stretch, so the ring becomes an
    // upright oval like the cell. Spikes must precede the bush, which hides their broad ends;
    // scaled by .9 and moved by 5, its middle stays at x = 50.
    const thorn = (i: number) =>
      group(`translate(50 70) scale(1 1.3) rotate(${i * 36 + 18})`, path('M-6 -36 L0 -50 L6 -36Z', '#f0e3c8', stroke(INK, 2)))
    const berry = (x: number, y: number) => circle(x, y, 5, radial('#ffc0a8 #e0303c@0.6', 0.35, 0.3, 0.7), stroke(INK, 1.5))
    return (
      repeat(10, thorn) + group('translate(5 8) scale(.9)', clumps(BUSH, THORN)) + berry(34, 54) + berry(66, 48) + berry(56, 86)
    )
  })

export const boulder = () =>
  cell(() => {
    // The paler facet lies over the body and the cracks over both. The small clumps come last and
    // hide parts of the lower edge.
    const [light, mid, dark] = ['#e6e4ee', '#a19db6', '#5e5a7c']
    return (
      path('M5 112 L9 58 L28 20 L62 12 L88 40 L96 108 L76 125 H22Z', linear(`${mid} ${dark}`), stroke(INK, 3)) +
      path('M12 58 L30 23 L61 15 L74 44 L46 68Z', linear(`${light} ${mid}`)) +
      path('M46 68 L74 44 L86 42 M46 68 L40 96 L48 122 M40 96 L12 104', 'none', {
        ...stroke(darker(dark, 0.3), 2),
        opacity: 0.6,
      }) +
      clumps(
        [
          [16, 116, 10],
          [30, 120, 8],
          [84, 117, 9],
        ],
        SHRUB,
      )
    )
  })

/** A flowering bush, in which something lies. */
export const flowerBed = () =>
  cell(
    () =>
      clumps(BUSH, ['#fff0a0', '#e3b23c', '#9a6420']) +
      [
        [16, 48],
        [52, 16],
        [86, 52],
        [14, 104],
        [84, 108],
        [50, 118],
      ]
        .map(([x, y]) => blossom(x, y, '#ffb3d2'))
        .join(''),
  )

/** The stone bed of a chest, two cells each way. */
export const chestBed = () =>
  picture(200, 270, () => {
    // The smaller clump always lies towards the middle of the bed: for x = 28 it sits at 50, for x
    // = 172 at 150.
    const corner = (x: number, y: number) =>
      clumps(
        [
          [x, y, 22],
          [x + (x < 100 ? 22 : -22), y + 4, 14],
        ],
        SHRUB,
      ) + blossom(x, y, '#fff')
    return (
      rect(6, 12, 188, 250, 26, linear('#a19db6 #5e5a7c'), stroke(INK, 3)) +
      rect(12, 16, 176, 226, 22, linear('#f1eef6 #bdb8cf')) +
      circle(100, 130, 88, radial('#fffbd0 #ffe27a/.8@0.5 #ffd24a/0')) +
      [
        [28, 30],
        [172, 30],
        [28, 238],
        [172, 238],
      ]
        .map(([x, y]) => corner(x, y))
        .join('')
    )
  })

/** The cart that mows a row, facing right; its middle lies at 0, 0. */
export function mower(): string {
  const wheel = (x: number) =>
    circle(x, 24, 12, linear('#6f83a3 #3d4a6b'), stroke(INK, 3)) + circle(x, 24, 4.5, '#ffd65c', stroke(INK, 2))
  // The handle is stroked twice, 9 wide in ink and then 4 in wood, which leaves an outline of 2.5.
  // The leaves precede the box so that its front hides their lower part and they look loaded.
  return (
    ellipse(0, 34, 38, 7, '#1a0606', { opacity: 0.35 }) +
    path('M-24 -8 L-35 -32 H-40', 'none', stroke(INK, 9)) +
    path('M-24 -8 L-35 -32 H-40', 'none', stroke(WOOD[0], 4)) +
    clumps(
      [
        [-12, -16, 11],
        [4, -20, 12],
        [16, -13, 9],
      ],
      SHRUB,
    ) +
    path('M-32 -12 H28 L22 22 H-26Z', linear(MATERIALS.ruby.slice(0, 3).join(' ')), stroke(INK, 3)) +
    rect(-35, -15, 66, 9, 4, linear('#fff0a8 #e09a22'), stroke(INK, 2.5)) +
    wheel(-16) +
    object('circular-sawblade', 'steel', 4, -2, 38, { ink: 2.2 })
  )
}

/**
 * `mower` is drawn about 0, 0 and fits a square of 88, so a size of 44 halves it. The shift to the
 * middle is needed because half of the cart has negative coordinates.
 */
export const mowerPicture = (size: number): Picture =>
  picture(size, size, () => group(`translate(${size / 2} ${size / 2}) scale(${size / 88})`, mower()))

/** The lawn under the cells with the lane of the carts, 720 x 850; the cells begin at 110, 20. */
export const lawn = () =>
  picture(720, 850, () => {
    // Used by `tuft` alone, which draws x first and then y; swapping the two would move the whole
    // pattern.
    const random = seeded(7)
    const tuft = () =>
      path(`M${120 + random() * 580} ${36 + random() * 780} l-3 -7 m3 7 l3 -8`, 'none', { ...stroke('#b98f52', 2), opacity: 0.6 })
    /** Of boards, for a cart. */
    const stall = (i: number) =>
      rect(2, 22 + i * 135, 103, 131, 12, linear('#e9bd84 #b57c46'), stroke(INK, 2.5)) +
      repeat(3, j => rect(28 + j * 26, 25 + i * 135, 2.5, 125, 0, '#7a4a22', { opacity: 0.45 })) +
      rect(8, 28 + i * 135, 91, 6, 3, '#fff0cf', { opacity: 0.5 })
    const post = (x: number, y: number) => rect(x, y, 16, 34, 5, linear(WOOD.join(' ')), stroke(INK, 2.5))
    // The rail runs past both edges of the picture and lies behind the posts. Thirteen posts, 58
    // apart, fill the width from 4 to 716.
    const fence = (y: number) =>
      rect(-4, y + 10, 728, 11, 0, linear(WOOD.join(' ')), stroke(INK, 2.5)) + repeat(13, i => post(i * 58 + 4, y))
    // Adding the row to the index makes the chequer: rows have six cells, so the index alone would
    // give upright stripes. Cell 8 is column 2 of row 1, lies at 310, 155 and gets the darker
    // colour, as 8 + 1 is odd.
    return (
      rect(0, 16, 720, 818, 0, '#4d2409') +
      repeat(36, i =>
        rect(110 + (i % 6) * 100, 20 + Math.floor(i / 6) * 135, 100, 135, 0, (i + Math.floor(i / 6)) % 2 ? '#e9cd92' : '#f3dca8'),
      ) +
      repeat(70, tuft) +
      repeat(6, stall) +
      group('translate(0 -12)', fence(14)) +
      group('translate(0 816)', fence(0))
    )
  })

/** A house of glass whose foot has its middle at x, y. */
function greenhouse(x: number, y: number, size: number): string {
  // The plants are painted over this fill, not seen through it. What puts them indoors is the
  // white bars and the door, which follow them.
  const glass = linear('#f4fffb/.95 #a8e6e0/.9@0.5 #6fc4c8/.9', 60)
  const bar = stroke('#ffffff', 4)
  return group(
    `translate(${x} ${y}) scale(${size})`,
    path('M-110 0 V-84 Q-104 -172 0 -184 Q104 -172 110 -84 V0Z', glass, stroke('#3d7a72', 6)),
    repeat(
      4,
      i => clumps([[-78 + i * 52, -16, 24]], i % 2 ? SHRUB : THORN) + blossom(-78 + i * 52, -30, i % 2 ? '#ffb3d2' : '#fff'),
    ),
    path('M-110 -84 H110 M-110 -40 H110 M-60 0 V-84 Q-56 -150 0 -184 Q56 -150 60 -84 V0 M0 0 V-184', 'none', bar),
    path('M-24 0 V-62 Q0 -84 24 -62 V0Z', linear('#d8f8f2 #7fccc8'), stroke('#3d7a72', 5)),
  )
}

/** Behind the mine, 720 x 1600. The lawn covers what lies between 460 and 1270. */
export const gardenScene = () =>
  fullScreen(() => {
    // Feeds only the 30 loose flowers at the bottom, between y 1420 and 1590.
    const random = seeded(3)
    // Bushes about 100 wide stand 62 apart, so they overlap into a closed hedge, with every second
    // one 12 lower.
    const hedge = (i: number, y: number, shades: Shades) =>
      group(`translate(${i * 62 - 50} ${y + (i % 2) * 12})`, clumps(BUSH, shades), blossom(34, 40, i % 3 ? '#fff' : '#ffb3d2'))
    // Starts at 1268 because the lawn covers the scene down to 1270; the topmost leaves begin at
    // about 1273.
    const bush = (i: number) =>
      group(`translate(${i * 78 - 40} ${1268 + (i % 2) * 34})`, clumps(BUSH, SHRUB), blossom(40, 50, i % 3 ? '#fff' : '#ffb3d2'))
    // The order hides the feet: the hedge covers the base of the greenhouse at 372, and the grass
    // from 400 down covers the base of the hedge. The sky runs on to 470, so no gap opens behind
    // them.
    return (
      rect(0, 0, 720, 470, 0, linear('#3f9df0 #8fd2fb@0.45 #e8faff@0.85')) +
      circle(590, 150, 190, radial('#fffbe0/.95 #fff3b0/.3@0.4 #fff3b0/0')) +
      cloud(40, 90, 0.9, 0.95) +
      cloud(440, 60, 0.75, 0.95) +
      cloud(250, 190, 0.5, 0.85) +
      repeat(9, i => pine(10 + i * 88, 372 + (i % 2) * 10, 0.9 + (i % 3) * 0.12, ['#bfe8c8', '#7cc7a0', '#4f9c84'])) +
      greenhouse(318, 372, 0.98) +
      repeat(13, i => hedge(i, 306, ['#8fd066', '#3f9444', '#1f5f3c'])) +
      rect(0, 400, 720, 1200, 0, linear('#b7ea6c #7cc84a@0.2 #4b9c3d')) +
      repeat(13, i => (i % 4 === 1 ? blossom(i * 58, 424, '#ffd54a') : blossom(i * 58 + 10, 418, i % 2 ? '#fff' : '#ffb3d2'))) +
      repeat(10, bush) +
      repeat(30, () => blossom(random() * 720, 1420 + random() * 170, '#fff'))
    )
  })
