/*
 * Paints the stages on which draws take place, along with some things shown there: an egg in its
 * nest, wrapped boxes and plates for prizes. The full-screen stages pass through `scene`, which
 * lays a darkening layer over the finished painting, so nothing inside a stage can stand out from
 * that layer. Fragments are joined from back to front. Symmetrical stages build one side as a
 * string and add it again mirrored, by a shift of the full width and a scale of -1.
 */
import { seeded } from '#core/math/random'
import { dais } from './activities'
import { meadowScene } from './landscapes'
import { starrySky } from './nightSky'
import { object } from './objects'
import { blur, circle, clip, ellipse, faded, fullScreen, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, GOLD, INK, lighter, MATERIALS, type Material, WOOD } from './theme'

// The places of the draws, 720 x 1600. A screen of height 1280 shows y 160 to 1440.

const ink = stroke(INK, 4)
/**
 * Kept as a bare colour because `boards` appends opacities to it.
 */
const SHADOW = '#1a0606'

/** The lowest part darkens from `dusk` on, so that buttons and texts stand out. */
const scene = (dusk: number, paint: () => string) =>
  fullScreen(() => paint() + rect(0, dusk, 720, 1600 - dusk, 0, linear('#1a0a20/0 #1a0a20/.62@0.4 #1a0a20/.8')))

/**
 * The seams run from 60 px apart at the back to 150 px at the front. Both spacings centre on the
 * eighth line, i = 7, which falls straight down at x 360, so the floor seems to recede from the
 * middle of the screen.
 */
const boards = (top: number, near: string, far: string) =>
  rect(0, top, 720, 1600 - top, 0, linear(`${far} ${near}`)) +
  repeat(15, i => path(`M${i * 60 - 60} ${top} L${i * 150 - 690} 1600`, 'none', { ...stroke(INK, 3), opacity: 0.3 })) +
  rect(0, top, 720, 60, 0, linear(`${SHADOW}/.4 ${SHADOW}/0`))

/**
 * The longer side picks the angle of the grain's shading: 90 for a beam of 740 x 34, 0 for a post
 * of 44 x 450.
 */
const beam = (x: number, y: number, w: number, h: number) => rect(x, y, w, h, 5, linear(WOOD.join(' '), w > h ? 90 : 0), ink)
const halo = (x: number, y: number, r: number) => circle(x, y, r, radial('#fffbd0/.85 #ffe27a/.4@0.4 #ffd24a/0'))

// ---- the egg house

/** Stalks that lie on an ellipse between two angles in degrees, 90 = in front. */
function straw(x: number, y: number, rx: number, from: number, to: number, count: number): string {
  // The seed depends on x and `from` alone, so the same nest looks the same every time. Two
  // bundles that share both values repeat each other's stalks, even at another y.
  const random = seeded(x + from + 7)
  return repeat(count, i => {
    const angle = ((from + random() * (to - from)) * Math.PI) / 180
    const [u, v] = [x + Math.cos(angle) * rx * (0.8 + random() * 0.2), y + Math.sin(angle) * rx * (0.16 + random() * 0.26)]
    // Half a stalk, laid along the rim at right angles to the direction from the centre. At 90
    // degrees dx is 26 to 40 and dy within 8 of zero, so stalks in front lie nearly flat.
    const [dx, dy] = [Math.sin(angle) * 26 + random() * 14, -Math.cos(angle) * 12 + random() * 16 - 8]
    return path(
      `M${u - dx} ${v - dy} q${dx} ${dy + 7} ${2 * dx} ${2 * dy}`,
      'none',
      stroke(['#b8741e', '#f2bd48', '#ffe48a'][i % 3], 5),
    )
  })
}

/** An egg in its nest, 320 x 380. */
export const nestedEgg = (of: Material, jewel: Material) =>
  picture(320, 380, () => {
    const [light, mid, dark, deep] = MATERIALS[of]
    const shell = 'M160 30 C228 30 268 150 268 212 C268 280 220 322 160 322 C100 322 52 280 52 212 C52 150 92 30 160 30Z'
    // Twelve strokes of 20 px from x 40 to 280. The first three pairs sink by 22 - 16 = 6 each and
    // the last three rise by 6, so the line sags 18 px in the middle, as if round the egg, and
    // ends at its starting height.
    const zigzag = (y: number) => `M40 ${y}${repeat(6, i => ` l20 ${i < 3 ? 22 : 16} l20 ${i < 3 ? -16 : -22}`)}`
    const stone = radial(MATERIALS[jewel].slice(0, 3).join(' '), 0.35, 0.3, 0.8)
    // The rear of the nest and its straw (180 to 360 degrees) come before the egg, the front (0 to
    // 180) after it, so the egg sits inside. The band and zigzags overshoot the shell and are
    // clipped to it; the outline is drawn afterwards to cover the cut.
    return (
      ellipse(160, 348, 146, 24, SHADOW, { opacity: 0.45, filter: blur(5) }) +
      ellipse(160, 298, 138, 52, '#8a5216', ink) +
      straw(160, 292, 128, 180, 360, 60) +
      path(shell, radial(`${light} ${mid}@0.5 ${dark}`, 0.36, 0.3, 0.8)) +
      clip(
        path(shell, '#000'),
        path('M40 160 Q160 206 280 160 V214 Q160 260 40 214Z', linear(`${dark} ${mid}@0.3 ${deep}`, 0), stroke(deep, 3)),
        path(zigzag(104), 'none', stroke(light, 7)),
        path(zigzag(252), 'none', stroke(light, 7)),
      ) +
      repeat(5, i => circle(76 + i * 42, 210 - (i - 2) ** 2 * 3, i === 2 ? 19 : 11, stone, stroke(INK, 3))) +
      path(shell, 'none', stroke(INK, 5)) +
      group('rotate(26 116 86)', ellipse(116, 86, 13, 32, '#fff', { opacity: 0.75 })) +
      path('M22 296 Q160 330 298 296 Q290 360 160 362 Q30 360 22 296Z', linear('#d9962e #8a5216'), ink) +
      straw(160, 302, 128, 0, 180, 130)
    )
  })

/** A barn whose nests stand on y 1020. */
export const barn = () =>
  scene(1060, () => {
    const lantern = (x: number) =>
      halo(x, 560, 130) +
      path(`M${x} 440 V510`, 'none', ink) +
      object('old-lantern', 'copper', x - 48, 504, 96, { inner: '#fff3a0' })
    // The dark shape fills what lies above the rafters. The meadow in the round window measures
    // 720 x 700 before scaling, about 187 x 182 after, enough to fill the clipping circle of 120
    // px.
    return (
      rect(0, 0, 720, 900, 0, radial('#e0834a #a8452a@0.55 #5c2018', 0.5, 0.7, 0.8)) +
      repeat(12, i => rect(i * 62 - 8, 0, 4, 900, 0, INK, { opacity: 0.3 })) +
      boards(880, '#6a3a1c', '#b9783c') +
      path('M-20 440 L360 120 L740 440 V-10 H-20Z', linear('#3a1c12 #6a3a1c'), ink) +
      path('M-20 440 L360 120 L740 440', 'none', stroke(INK, 46)) +
      path('M-20 440 L360 120 L740 440', 'none', stroke(WOOD[1], 38)) +
      beam(-10, 420, 740, 34) +
      beam(-8, 450, 44, 450) +
      beam(684, 450, 44, 450) +
      circle(360, 340, 74, linear(WOOD.join(' ')), ink) +
      clip(circle(360, 340, 60, '#000'), group('translate(290 270) scale(0.26)', meadowScene('spring', 5, 720, 700, 400))) +
      circle(360, 340, 60, 'none', ink) +
      halo(360, 600, 190) +
      path('M360 454 V540', 'none', ink) +
      lantern(120) +
      lantern(600) +
      ellipse(360, 1010, 420, 96, radial('#f2bd48 #c98a2a@0.7 #c98a2a/0')) +
      repeat(5, i => straw(40 + i * 160, 990 + (i % 2) * 40, 130, 0, 360, 50))
    )
  })

// ---- the blind boxes

/** Paper and ribbon of the five kinds, as on their figures. */
const WRAPPINGS = [
  ['#b87a48', '#6ac050'],
  ['#4a90e0', '#ffffff'],
  ['#8a58d8', '#ffc64a'],
  ['#f0b030', '#e8404a'],
  ['#e0484a', '#ffe27a'],
] as const

/** A wrapped box of a kind 0 to 4 in a square. */
export function wrappedBox(kind: number, x: number, y: number, size: number): string {
  // A kind outside 0 to 4 finds no entry, and the destructuring throws. The box is drawn on a 100
  // x 100 square and scaled, so its lines scale too: 3.4 px becomes 2.7 at size 80.
  const [paper, ribbon] = WRAPPINGS[kind]
  const line = stroke(INK, 3.4)
  return group(
    `translate(${x} ${y}) scale(${size / 100})`,
    ellipse(50, 93, 42, 6, SHADOW, { opacity: 0.35 }),
    rect(15, 42, 70, 51, 6, linear(`${darker(paper, 0.3)} ${paper}@0.3 ${darker(paper, 0.15)}`), line),
    rect(42, 42, 16, 51, 0, darker(ribbon, 0.1), stroke(INK, 2.4)),
    path('M50 29 C28 -2 10 24 34 29Z M50 29 C72 -2 90 24 66 29Z', ribbon, line),
    rect(9, 28, 82, 21, 6, linear(`${lighter(paper, 0.45)} ${paper}`), line),
    rect(41, 28, 18, 21, 0, ribbon, stroke(INK, 2.4)),
    circle(50, 25, 7, ribbon, stroke(INK, 2.8)),
    path('M16 35 H32', 'none', { ...stroke('#fff', 3), opacity: 0.6 }),
  )
}
export const boxPicture = (kind: number, size: number) => picture(size, size, () => wrappedBox(kind, 0, 0, size))

/** A toy shop's stage between curtains; the box stands on (360, 845). */
export const toyStage = () =>
  scene(940, () => {
    const toys = [
      ['bear-face', 'wood'],
      ['plastic-duck', 'gold'],
      ['spinning-top', 'teal'],
    ] as const
    const shelf = (row: number) =>
      repeat(7, i => {
        // The parity of i + row alternates boxes and toys both along a shelf and between shelves.
        // Row 0 starts with box 0, toy 1, box 2, toy 0. The 6 px offset sets the smaller toys on
        // the beam, whose top is at y + 76.
        const [x, y, [glyph, of]] = [28 + i * 98, 382 + row * 130, toys[(i + row) % 3]]
        return (i + row) % 2 ? object(glyph, of, x, y + 6, 70) : wrappedBox((i + 2 * row) % 5, x, y, 80)
      }) + beam(-10, 458 + row * 130, 740, 16)
    const folds = linear(
      repeat(5, () => '#7c1230 #e23c50 '),
      0,
    )
    // The left curtain only; the mirrored group below turns each x into 720 - x.
    const curtain =
      path('M-10 0 H190 Q170 480 46 640 Q84 760 76 880 H-10Z', folds, ink) +
      rect(-10, 626, 68, 24, 12, linear(GOLD.join(' ')), ink)
    return (
      rect(0, 0, 720, 820, 0, radial('#9a66e8 #4f2a9c@0.55 #24124e', 0.5, 0.8, 0.8)) +
      faded(0.42, repeat(3, shelf)) +
      boards(800, '#3a1c48', '#7a48a0') +
      path('M300 200 L110 860 H610 L420 200Z', linear('#fff6d0/.1 #fff6d0/.42'), { filter: blur(12) }) +
      halo(360, 680, 280) +
      curtain +
      group('translate(720 0) scale(-1 1)', curtain) +
      dais(360, 836, 236, 'violet')
    )
  })

// ---- the wish box

/** A moonlit pool; the box stands on (360, 930). */
export const wishingPool = () =>
  scene(1060, () => {
    const random = seeded(4)
    const marble = linear('#7f86c8 #eef0ff@0.35 #6a6cb4', 0)
    // The shaft ends at 880 behind a base that spans 860 to 890, which hides the joint. The star
    // rests just above the capital: its lower edge is at top - 22, the capital begins at top - 20.
    const column = (x: number, top: number, w: number) =>
      rect(x - w / 2, top, w, 880 - top, 0, marble, ink) +
      repeat(3, i => rect(x + (i - 1) * w * 0.26 - 1.5, top, 3, 880 - top, 0, '#4a4a94', { opacity: 0.4 })) +
      rect(x - w * 0.7, top - 20, w * 1.4, 26, 8, marble, ink) +
      rect(x - w * 0.7, 860, w * 1.4, 30, 8, marble, ink) +
      halo(x, top - 50, w * 1.6) +
      object('round-star', 'gold', x - w / 2, top - 22 - w, w)
    // The round treetops reach below 870 and are cut off by the water painted next. The far
    // columns are narrower and come before the near ones.
    return (
      starrySky(720, 900, 8) +
      circle(360, 660, 330, radial('#cfe0ff/.7 #9fb4ff/.25@0.6 #9fb4ff/0')) +
      circle(360, 660, 186, radial('#fffef0 #ffefb8@0.7 #f2d488', 0.4, 0.35, 0.75)) +
      repeat(7, () => circle(250 + random() * 220, 540 + random() * 200, 10 + random() * 20, '#e2c070', { opacity: 0.25 })) +
      repeat(10, i => circle(i * 82, 850 + random() * 30, 56 + random() * 26, i % 2 ? '#1c4a6a' : '#245c78')) +
      rect(0, 870, 720, 730, 0, linear('#35408c #1c1c54')) +
      column(150, 640, 46) +
      column(570, 640, 46) +
      column(46, 540, 62) +
      column(674, 540, 62) +
      ellipse(360, 1012, 400, 128, '#4a4a94', ink) +
      ellipse(360, 984, 400, 124, marble, ink) +
      ellipse(360, 982, 362, 100, radial('#c8fbff #3fb4f0@0.5 #1d56b4'), ink) +
      repeat(3, i => ellipse(360, 972, 210 + i * 50, 50 + i * 16, 'none', { ...stroke('#fff', 2.5), opacity: 0.5 - i * 0.13 })) +
      dais(360, 930, 160, 'night') +
      object('lotus-flower', 'pink', 70, 946, 78) +
      object('lotus-flower', 'pink', 560, 966, 88) +
      repeat(16, () => halo(random() * 720, 640 + random() * 400, 8 + random() * 10))
    )
  })

// ---- the cat's room

/** A parlour; the cat sits on (360, 960). */
export const catParlour = () =>
  scene(1060, () => {
    const drape = path('M196 470 H290 Q280 620 226 680 L236 770 H196Z', linear('#ff9db8 #e0568a', 0), ink)
    // The paws are 40 px wide, 4 px into each 48 px stripe, with odd columns half a row (65 px)
    // lower. The window frame is drawn again after the view to cover the clipped edge.
    return (
      rect(0, 0, 720, 860, 0, radial('#c8f5e4 #62c4b4@0.6 #2a7c84', 0.5, 0.7, 0.85)) +
      repeat(8, i => rect(i * 96, 0, 48, 860, 0, '#fff', { opacity: 0.13 })) +
      faded(
        0.16,
        repeat(48, i => object('paw-print', 'teal', (i % 8) * 96 + 4, Math.floor(i / 8) * 130 + (i % 2) * 65, 40, { ink: 0 })),
      ) +
      rect(0, 780, 720, 80, 0, linear('#fff4dc #e9c890'), ink) +
      boards(860, '#8a5228', '#d99c58') +
      rect(216, 480, 288, 270, 14, '#fff4dc', ink) +
      clip(rect(230, 494, 260, 242, 8, '#000'), group('translate(216 490) scale(0.4)', meadowScene('autumn', 3, 720, 700, 430))) +
      rect(230, 494, 260, 242, 8, 'none', ink) +
      drape +
      group('translate(720 0) scale(-1 1)', drape) +
      beam(180, 458, 360, 16) +
      ellipse(360, 980, 290, 88, radial('#ffb9cc #f0709c@0.7 #c42f74'), ink) +
      ellipse(360, 978, 250, 68, 'none', { ...stroke('#fff4dc', 6), 'stroke-dasharray': '4 16' }) +
      ellipse(360, 966, 150, 44, '#c9700f', ink) +
      ellipse(360, 950, 150, 42, radial('#fff3a0 #ffc02e'), ink) +
      object('wool', 'sky', 128, 976, 76) +
      object('seated-mouse', 'steel', 516, 976, 74, { flip: true })
    )
  })

// ---- the treasure hunts

/** The open country in which a treasure is sought. */
export const huntingGround = (land: 'autumn' | 'night') => scene(900, () => meadowScene(land, 9, 720, 1600, 550))

/** The stage of the grand prize, 360 x 400. */
export const prizeStage = (of: Material, emblem: string) =>
  picture(360, 400, () => {
    const side = object(emblem, 'gold', 14, 116, 104, { rotate: -12 })
    return halo(180, 170, 170) + side + group('translate(360 0) scale(-1 1)', side) + dais(180, 262, 140, of)
  })

/** A round plate for a prize. */
export const prizePlate = (size: number, of: Material) =>
  picture(size, size, () => {
    // Three discs, each smaller than the last: for size 100 the radii are 49, 45 and 38. The upper
    // two sit 1 px higher, so the dark rim is 3 px at the top and 5 px below. size must exceed 24,
    // or the inner radius is no longer positive.
    const [light, mid, dark] = MATERIALS[of]
    const r = size / 2
    return (
      circle(r, r, r - 1, INK) +
      circle(r, r - 1, r - 5, linear(GOLD.join(' '))) +
      circle(r, r - 1, r - 12, radial(`${light} ${mid}@0.6 ${dark}`, 0.5, 0.4, 0.65), stroke(INK, 2.5))
    )
  })
