/*
 * Paints the tree of talents, the rings of resonance, and the curtain, niche and cushion around
 * treasures. Symmetric parts are drawn for the left half and mirrored about x = 360; masses of
 * leaves are mirrored by their place only, with fresh random numbers on each side. The leaves,
 * grass and lights of the tree draw on one generator in the order in which the shapes are joined,
 * so an added leaf or tuft changes whatever comes after it.
 */
import { seeded } from '#core/math/random'
import { starrySky } from './nightSky'
import {
  blur,
  circle,
  ellipse,
  faded,
  fullScreen,
  group,
  linear,
  linearAcross,
  path,
  picture,
  radial,
  rect,
  repeat,
  stroke,
} from './svg'
import { GOLD, INK, type Shades } from './theme'

// The places of talents, resonance and the collection.

export const GILT = '#fff6b8 #ffc63a@0.5 #c26d10'
/**
 * Turns x into 720 - x, so this suits only scenes 720 wide; gradients and outlines are mirrored as
 * well.
 */
const bothSides = (half: string) => half + group('translate(720 0) scale(-1 1)', half)

/** A round mass of leaves, lit from the upper left, with bright leaves on its lit side. */
const foliage = (random: () => number, x: number, y: number, r: number, [light, mid, dark]: Shades) => {
  // Nine puffs sit on an oval round the middle. Sizes of 0.4 to 0.54 r make neighbours overlap,
  // and the ellipse drawn below fills the hollow between them.
  const puffs = Array.from({ length: 9 }, (_, i) => {
    const [turn, size] = [(i / 9) * 2 * Math.PI + random() * 0.4, r * (0.4 + random() * 0.14)]
    return [x + Math.cos(turn) * r * 0.72, y + Math.sin(turn) * r * 0.5, size]
  })
  // One gradient from the upper left to the lower right serves all puffs, so the mass is shaded as
  // one ball and not puff by puff.
  const lit = linearAcross(`${light} ${mid}@0.45 ${dark}`, x - r * 0.5, y - r, x + r * 0.4, y + r * 0.9)
  const leaf = (i: number) => {
    // The angle runs from 189 to 324 degrees, and as y grows downwards, that is the upper side,
    // reaching further round on the left.
    const [turn, reach] = [Math.PI * (1.05 + random() * 0.75), r * (0.3 + random() * 0.5)]
    const [u, v] = [x + Math.cos(turn) * reach, y + Math.sin(turn) * reach * 0.85]
    return group(`translate(${u} ${v}) rotate(${i * 40})`, path('M-9 0 Q0 -8 9 0 Q0 8 -9 0Z', light, { opacity: 0.55 }))
  }
  return (
    puffs.map(([u, v, size]) => circle(u, v + 9, size + 3, '#0d1a52', { opacity: 0.5 })).join('') +
    ellipse(x, y, r * 0.8, r * 0.6, lit) +
    puffs.map(([u, v, size]) => circle(u, v, size, lit)).join('') +
    repeat(8, leaf)
  )
}

const LEAVES = {
  far: ['#3d86b8', '#24589a', '#1c3a80'],
  middle: ['#55b4cc', '#2f78b4', '#234a96'],
  near: ['#7fdcd2', '#3f97c2', '#2a5ca6'],
} satisfies Record<string, Shades>

/** Where masses of leaves grow: x, y and radius on the left half, mirrored on the right one. */
const CROWN: Record<keyof typeof LEAVES, readonly [x: number, y: number, r: number][]> = {
  far: [
    [70, 640, 120],
    [40, 480, 120],
    [150, 340, 130],
    [290, 270, 130],
    [250, 640, 110],
  ],
  middle: [
    [20, 590, 96],
    [120, 520, 110],
    [90, 390, 100],
    [220, 310, 110],
    [360, 250, 110],
    [210, 640, 90],
    [330, 560, 100],
  ],
  near: [
    [60, 690, 74],
    [40, 440, 80],
    [160, 430, 86],
    [290, 350, 92],
    [170, 590, 78],
    [300, 480, 84],
  ],
}

/** The tree of talents: lanterns glow in its crown, and its roots hold a hill under the night sky. 720 x 1600. */
export const talentTree = () =>
  fullScreen(() => {
    const random = seeded(23)
    // The right half sits 16 lower than the left, which keeps the crown from being an exact mirror
    // image. An entry at x = 360 gives two masses, one just below the other.
    const leaves = (layer: keyof typeof LEAVES) =>
      CROWN[layer]
        .map(([x, y, r]) => foliage(random, x, y, r, LEAVES[layer]) + foliage(random, 720 - x, y + 16, r, LEAVES[layer]))
        .join('')
    const bark = linearAcross('#2c2266 #5a4aa6@0.42 #8a7ad0@0.5 #4a3c94@0.6 #251c5a', 240, 0, 480, 0)
    const bough = (d: string, width: number) =>
      path(d, 'none', stroke('#1d1650', width + 8)) + path(d, 'none', stroke('#43368c', width))
    // The thread hangs from 690, so `y` must lie well below that height. At 830 and size 1 it ends
    // at 816, behind the cap from 811 to 817.
    const lantern = (x: number, y: number, size: number) =>
      path(`M${x} 690 V${y - 14 * size}`, 'none', { ...stroke('#ffe9a0', 2), opacity: 0.6 }) +
      circle(x, y, 62 * size, radial('#fff3b0/.7 #ffd25a/.25@0.45 #ffd25a/0')) +
      circle(x, y, 15 * size, radial('#fffdf0 #ffe27a@0.5 #f0a030', 0.4, 0.35, 0.7), stroke('#8a4a12', 2.5)) +
      rect(x - 8 * size, y - 19 * size, 16 * size, 6 * size, 2, '#c97b17', stroke('#6b3408', 2))
    const grass = () => {
      const [x, y, size] = [random() * 720, 1336 + random() * 190, 0.7 + random() * 0.9]
      const blades = path('M-10 0 Q-8 -10 -13 -17 Q-4 -10 -3 -2 Q-2 -16 1 -24 Q4 -12 4 -2 Q8 -10 14 -15 Q9 -6 10 0Z', '#8fe0d8')
      return group(`translate(${x} ${y}) scale(${size})`, faded(0.35, blades))
    }
    const vein = (d: string) => path(d, 'none', { ...stroke('#9fe8ff', 4), opacity: 0.45 })
    // The order hides loose ends: the middle and near leaves cover the tips of the boughs, and the
    // hill in front covers the lower edge of the roots.
    return (
      starrySky(720, 1600, 9) +
      circle(360, 560, 620, radial('#7fe8e0/.55 #5fb8ff/.25@0.5 #5fb8ff/0')) +
      path('M-20 1300 Q120 1180 300 1230 T740 1210 V1600 H-20Z', linear('#2c4a9c #1c2a70')) +
      leaves('far') +
      bothSides(
        bough('M330 960 Q210 880 150 720 Q120 650 60 600', 36) + bough('M345 780 Q260 680 230 520 Q215 450 160 390', 26),
      ) +
      path(
        'M300 560 Q322 800 296 1010 Q276 1190 150 1290 Q90 1334 -20 1350 L-20 1420 H740 L740 1350 Q630 1334 570 1290 Q444 1190 424 1010 Q398 800 420 560Z',
        bark,
        stroke('#1d1650', 6),
      ) +
      bothSides(vein('M330 700 Q340 940 316 1080 Q296 1190 200 1280') + vein('M350 860 Q352 1080 336 1180 Q322 1250 276 1310')) +
      ellipse(360, 1010, 30, 44, '#1d1650') +
      ellipse(360, 1014, 20, 33, radial('#fff3b0 #ffb84a@0.5 #8a4a12')) +
      leaves('middle') +
      leaves('near') +
      path('M-20 1350 Q180 1300 360 1322 T740 1340 V1600 H-20Z', linear('#3f8fa8 #27508c@0.3 #161a58')) +
      repeat(60, grass) +
      [
        [118, 830, 1],
        [606, 860, 0.9],
        [226, 778, 0.8],
        [512, 790, 1],
        [40, 880, 0.75],
        [684, 810, 0.8],
      ]
        .map(([x, y, size]) => lantern(x, y, size))
        .join('') +
      ellipse(360, 1330, 300, 50, '#9fe8ff', { opacity: 0.25, filter: blur(26) }) +
      repeat(46, () =>
        circle(random() * 720, 240 + random() * 1100, 6 + random() * 8, radial('#fffbd0 #ffe27a/.5@0.3 #ffe27a/0')),
      )
    )
  })

/** Two sets of rings that spread from two points and meet between them. */
export const resonanceWaves = (left: number, right: number, y: number): string =>
  repeat(2, side => {
    const [x, colour] = side ? [right, '#7fe0ff'] : [left, '#ffc86a']
    // Radii of 92, 118, 144 and 170 let the outer rings touch when the points are 340 apart.
    // Opacity falls by 0.12 per ring from 0.55, so a sixth ring would go below zero.
    return (
      circle(x, y, 150, radial(`${colour}/.6 ${colour}/0`)) +
      repeat(4, i => circle(x, y, 92 + i * 26, 'none', { ...stroke(colour, 4 - i * 0.7), opacity: 0.55 - i * 0.12 }))
    )
  })

/** A velvet curtain between gathered drapes, 720 x 1600. */
export const curtain = ([light, mid, dark]: Shades) =>
  fullScreen(
    () =>
      repeat(12, i => rect(i * 60, 0, 61, 1600, 0, linear(`${dark} ${mid}@0.5 ${dark}`, 0))) +
      rect(0, 0, 720, 1600, 0, radial(`${light}/.4 #1a0606/.15@0.55 #1a0606/.7`, 0.5, 0.35, 0.8)) +
      bothSides(
        repeat(3, i => {
          // The widest drape comes first and the narrower ones lie on it. Drape 0 runs from 150 at
          // the top through 40 at the gather to 64 at the hem, drape 2 from 62 through 16 to 24.
          const top = 150 - i * 44
          const drape = `M-6 0 H${top} Q${top} 480 ${40 - i * 12} 720 Q${70 - i * 22} 1100 ${64 - i * 20} 1600 H-6Z`
          return path(drape, linear(`${dark} ${mid}@0.6 ${light}`, 0), stroke(dark, 3))
        }),
      ),
  )

/** An arched niche in which a treasure stands. */
export const niche = (w: number, h: number, [light, mid, dark]: Shades, rim = GILT) => {
  // The sides are straight up to w * 0.42 and then curve to the middle of the top, so `h` must
  // exceed that height by more than the inset. Insets of 4 and 12 leave a rim 8 wide.
  const arch = (inset: number) =>
    `M${inset} ${h - inset} V${w * 0.42} Q${inset} ${inset} ${w / 2} ${inset} Q${w - inset} ${inset} ${w - inset} ${w * 0.42} V${h - inset}Z`
  return picture(
    w,
    h,
    () =>
      path(arch(4), linear(rim), stroke(INK, 5)) +
      path(arch(12), radial(`${light} ${mid}@0.5 ${dark}`, 0.5, 0.5, 0.7), stroke(INK, 2)) +
      ellipse(w / 2, h - 26, w * 0.3, 8, '#1a0606', { opacity: 0.3 }),
  )
}

/** The cushion below a large treasure; its top has its middle at x, y. */
export const treasureStand = (x: number, y: number, [light, mid, dark]: Shades): string =>
  path(
    `M${x - 66} ${y + 8} L${x - 78} ${y + 40} Q${x} ${y + 62} ${x + 78} ${y + 40} L${x + 66} ${y + 8}Z`,
    linear(GILT, 0),
    stroke(INK, 4),
  ) +
  ellipse(x, y + 4, 84, 24, radial(`${light} ${mid}@0.5 ${dark}`, 0.5, 0.3, 0.7), stroke(INK, 4)) +
  ellipse(x, y + 2, 70, 16, 'none', { ...stroke(GOLD[0], 2), 'stroke-dasharray': '6 6' })
