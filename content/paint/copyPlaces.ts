/*
 * Paints a crystal cave, a valley map with its buildings, and a duelling ring. Each painter joins
 * SVG fragments from back to front, so moving a term changes what covers what. Full screens
 * scatter details with a generator seeded anew on every painting: the same picture comes out each
 * time, but one more random() call shifts all values after it. Things that must line up, such as
 * road, river and bridge, or walls and roofs, have fixed coordinates that are tuned to each other.
 */
import { seeded } from '#core/math/random'
import { bush, pine } from './landscapes'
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
import { INK, MATERIALS, type Material, type Shades } from './theme'

// The places of the gem copy, the common copy and the leader copy. Whole screens are 720 x 1600.

const inked = stroke(INK, 4)
/**
 * The opacity is appended to the colour, so pass a bare colour: '#7fe3ff' with 0.6 becomes
 * '#7fe3ff/0.6 #7fe3ff/0'.
 */
const light = (x: number, y: number, rx: number, ry: number, colour: string, opacity = 0.7) =>
  ellipse(x, y, rx, ry, radial(`${colour}/${opacity} ${colour}/0`))

/**
 * Drawn with its foot on (0, 0) and its tip 112 px above. SVG applies the transforms from right to
 * left, so scale and lean pivot on the foot, which stays at (x, y). A positive lean tips it to the
 * right.
 */
function crystal(x: number, y: number, scale: number, lean: number, of: Material): string {
  const [pale, mid, dark, crease] = MATERIALS[of]
  return group(
    `translate(${x} ${y}) rotate(${lean}) scale(${scale})`,
    path('M-16 0 L-22 -78 L0 -112 L22 -78 L16 0Z', linear(`${pale} ${mid}@0.45 ${dark}`, 70), stroke(crease, 3)),
    path('M0 -112 L5 -74 L3 0 H16 L22 -78Z', dark, { 'fill-opacity': 0.55 }),
    path('M-17 -76 L-3 -99 L-6 -72 L-9 -22Z', '#fff', { 'fill-opacity': 0.5 }),
  )
}

/**
 * The two leaning crystals come first, the upright one stands before them, and the ellipse hides
 * all three feet. `ground` should therefore match what lies under the cluster.
 */
export const crystals = (x: number, y: number, scale: number, of: Material, ground = '#231447') =>
  light(x, y - 50 * scale, 130 * scale, 120 * scale, MATERIALS[of][1], 0.55) +
  crystal(x - 20 * scale, y, scale * 0.7, -32, of) +
  crystal(x + 22 * scale, y, scale * 0.8, 27, of) +
  crystal(x, y + 4, scale, -4, of) +
  ellipse(x, y + 6, 52 * scale, 13 * scale, ground)

/** A cave of crystals; the boss stands on the ledge at (360, 520). */
export const gemCave = (): Picture => fullScreen(cave)
/** A closer look at that ledge, which lies 50 px above the lower edge. */
export const gemCaveView = (w: number, h: number): Picture =>
  picture(w, h, () => group(`translate(${w / 2} ${h - 50}) scale(1.15) translate(-360 -520)`, cave()), { round: 14 })

/**
 * Returns bare markup instead of a picture, so that the full screen and the closer view can both
 * wrap it. The view moves (360, 520) to the origin before scaling and then to its own place, so
 * the ledge stays put whatever the scale.
 */
function cave(): string {
  const random = seeded(41)
  // Hangs from y 0: a block 84 px wide down to `top`, then a ragged point of the given length. The
  // callers space them 60 and 72 px apart, so neighbours overlap and the ceiling has no gaps.
  // Their `top` grows towards the sides, from 200 to 332 in the far row, which forms a vault.
  const spike = (x: number, top: number, length: number, fill: string) =>
    path(
      `M${x - 42} 0 V${top} L${x - 14} ${top + length * 0.5} L${x} ${top + length} L${x + 20} ${top + 20} L${x + 42} ${top} V0Z`,
      fill,
    )
  return (
    rect(0, 0, 720, 1600, 0, linear('#1b1147 #3d2a8f@0.28 #2a1a66@0.5 #150c33')) +
    light(360, 420, 340, 260, '#7fe3ff', 0.6) +
    repeat(13, i => spike(i * 60, 200 + Math.abs(i - 6) * 22, 60 + random() * 90, '#33237c')) +
    repeat(11, i => spike(i * 72, 90 + Math.abs(i - 5) * 30, 70 + random() * 80, '#1d1250')) +
    path('M0 480 Q130 440 240 476 T480 470 T720 466 V1600 H0Z', linear('#5a43b0 #2c1c6c@0.15 #170d3a')) +
    crystals(196, 486, 0.75, 'pink') +
    crystals(530, 484, 0.85, 'teal') +
    crystals(26, 590, 1.1, 'sky') +
    crystals(700, 590, 1.1, 'violet') +
    ellipse(360, 528, 170, 40, '#1d1250') +
    ellipse(360, 516, 164, 35, radial('#c9f4ff #7f8cf0@0.55 #4f3cae'), stroke('#a9b8ff', 3)) +
    repeat(6, i =>
      crystals(30 + i * 132, 1470 + random() * 30, 0.9 + random() * 0.5, (['violet', 'sky', 'pink'] as const)[i % 3]),
    ) +
    repeat(70, () =>
      circle(random() * 720, random() * 1600, 1 + random() * 2.4, '#d9f6ff', { 'fill-opacity': 0.25 + random() * 0.5 }),
    )
  )
}

/** The way to the next floor, 200 x 230. */
export const caveDoor = (): Picture =>
  picture(
    200,
    230,
    () =>
      path('M14 222 V100 A86 86 0 0 1 186 100 V222Z', linear('#d9d2f5 #8577c0@0.5 #4b3d8a', 60), inked) +
      path('M40 222 V104 A60 60 0 0 1 160 104 V222Z', radial('#ffffff #9ff0ff@0.3 #3f8cf0@0.75 #2a3aa8', 0.5, 0.6, 0.7), inked) +
      path('M14 170 H40 M14 120 H40 M160 170 H186 M160 120 H186 M36 44 L57 62 M164 44 L143 62', 'none', stroke('#3b2f72', 3)) +
      repeat(3, i => rect(52 + i * 9, 204 - i * 17, 96 - i * 18, 13, 4, '#fff', { 'fill-opacity': 0.75 - i * 0.2 })) +
      crystal(100, 52, 0.44, 0, 'pink'),
  )

const GREENS: Shades = ['#9be05a', '#4fa83a', '#27692c']
/**
 * Painted three times, at 66, 56 and 9 px, for the edge, the surface and the dashes; the edge
 * shows 5 px on each side. The bridge is set by hand at (270, 1280), where this line crosses the
 * river, and must move with it.
 */
const ROAD = 'M250 330 C560 330 620 480 490 590 S120 690 250 830 S640 930 490 1080 S150 1260 330 1400 S420 1560 380 1640'

/** A valley from above, with a road that winds past the buildings. */
export const valleyMap = (): Picture =>
  fullScreen(() => {
    const random = seeded(17)
    const river = 'M-30 1240 C160 1180 300 1330 470 1290 S680 1220 760 1260'
    // Each point starts a wave 32 px wide. None lies between 204 and 346, as the bridge covers
    // about 226 to 314 there.
    const ripples = [
      [14, 1216],
      [62, 1240],
      [124, 1216],
      [172, 1252],
      [346, 1276],
      [396, 1306],
      [462, 1274],
      [516, 1292],
      [574, 1248],
      [632, 1266],
      [684, 1230],
    ]
    const woods = [
      [40, 250],
      [650, 330],
      [70, 470],
      [160, 520],
      [680, 500],
      [40, 730],
      [660, 760],
      [570, 800],
      [60, 1010],
      [170, 1080],
      [680, 1010],
      [620, 1190],
      [690, 1420],
      [650, 1570],
    ]
    /** Seen on tall screens only. */
    const farm =
      repeat(5, i => path(`M${26 + i * 6} ${1438 + i * 22} h${210 - i * 8}`, 'none', stroke(i % 2 ? '#e8c45a' : '#c99a3a', 15))) +
      object('windmill', 'bone', 64, 1286, 150) +
      object('wheat', 'gold', 196, 1372, 54, { ink: 2.4 })
    // Neither farm nor camp calls random(), so building them ahead of the scene leaves its
    // sequence alone. They are joined after the woods and so stand in front of them.
    const camp =
      ellipse(560, 1432, 118, 34, '#e9d79a', { 'fill-opacity': 0.8 }) +
      object('camping-tent', 'ruby', 500, 1316, 124) +
      object('campfire', 'fire', 610, 1384, 56, { ink: 2.4 })
    // The flowers stop at y 1170, just above the upper bank of the river. The river's two strokes,
    // 92 and 76 px, leave 8 px of bank on each side.
    return (
      rect(0, 0, 720, 1600, 0, linear('#b5e36e #7cc84e@0.4 #55a845')) +
      repeat(26, () => light(random() * 720, random() * 1600, 130, 60, random() < 0.5 ? '#e6f79a' : '#2f8a3c', 0.4)) +
      path(river, 'none', stroke('#3b8a46', 92)) +
      path(river, 'none', stroke('#4fbcf0', 76)) +
      path(ripples.map(([x, y]) => `M${x} ${y} q8 -8 16 0 t16 0`).join(''), 'none', { ...stroke('#d6f6ff', 4), opacity: 0.8 }) +
      path(ROAD, 'none', stroke('#a9803f', 66)) +
      path(ROAD, 'none', stroke('#f3d99a', 56)) +
      path(ROAD, 'none', { ...stroke('#d9b56c', 9), 'stroke-dasharray': '4 34' }) +
      group(
        'translate(270 1280) rotate(-4)',
        repeat(7, i => rect(-44, -62 + i * 17, 88, 16, 3, '#b9783f', stroke(INK, 2.5))),
      ) +
      repeat(90, i =>
        circle(random() * 720, random() * 1170, 3.5, ['#fff', '#ffd54a', '#ff9fc4'][i % 3], { 'fill-opacity': 0.85 }),
      ) +
      woods
        .map(([x, y]) => pine(x - 26, y - 14, 0.62, GREENS) + pine(x + 18, y, 0.8, GREENS) + bush(x - 8, y + 22, 0.5, GREENS))
        .join('') +
      farm +
      camp +
      rect(0, 0, 720, 1600, 0, radial('#123a1c/0@0.6 #123a1c/.4', 0.5, 0.5, 0.75))
    )
  })

/**
 * One stone per full 24 px of height, 23 px apart, so the last stays above the foot: a wall 110
 * tall gets 4, ending 87 px down. w must exceed 36, or the remainder no longer keeps them inside.
 */
const wall = (x: number, y: number, w: number, h: number, colours: string) =>
  rect(x, y, w, h, 4, linear(colours, 10), inked) +
  repeat(Math.floor(h / 24), i => rect(x + 8 + ((i * 37) % (w - 36)), y + 10 + i * 23, 20, 8, 3, INK, { 'fill-opacity': 0.14 }))
const roof = (d: string, of: Material) => path(d, linear(MATERIALS[of].slice(0, 3).join(' '), 50), inked)
/**
 * h includes the half circle, so it must be at least w / 2. The default fill is evaluated on each
 * call that omits it, which happens while a picture is being painted.
 */
const arch = (x: number, bottom: number, w: number, h: number, fill = linear('#fff6b0 #ffa62e')) =>
  path(`M${x - w / 2} ${bottom} v${w / 2 - h} a${w / 2} ${w / 2} 0 0 1 ${w} 0 V${bottom}Z`, fill, stroke(INK, 3.5))

const STONE = '#f3ead8 #cdbba2@0.6 #97836f'
/**
 * Functions, so that nothing is painted before copyBuilding calls one inside its picture. The keys
 * are also the kinds which copyBuilding accepts. All houses meet the ground near y 270, on the
 * yard drawn beneath them.
 */
const HOUSES = {
  forge: () =>
    repeat(3, i => circle(226 + i * 14, 56 - i * 18, 13 + i * 3, '#fff', { 'fill-opacity': 0.8 - i * 0.2 })) +
    wall(198, 72, 40, 110, '#d9866a #8f4030') +
    rect(192, 66, 52, 16, 4, '#6f5a55', inked) +
    wall(58, 168, 192, 102, STONE) +
    roof('M36 178 L84 96 H204 L272 178Z', 'ruby') +
    path('M62 148 H240 M76 122 H218', 'none', stroke('#8d1a20', 3)) +
    arch(154, 270, 76, 78, radial('#fff9c0 #ff9a2a@0.5 #b3260e', 0.5, 0.9, 0.9)) +
    arch(88, 232, 24, 36) +
    arch(220, 232, 24, 36) +
    object('anvil', 'steel', 122, 216, 64),
  tower: () =>
    wall(196, 186, 60, 82, STONE) +
    roof('M184 192 L226 134 L268 192Z', 'teal') +
    wall(96, 118, 106, 154, '#efe6ff #b3a3dc@0.6 #75649f') +
    rect(86, 184, 126, 14, 5, '#8b79bd', inked) +
    roof('M74 126 Q126 90 150 16 Q172 90 224 126 Q150 142 74 126Z', 'violet') +
    arch(149, 178, 28, 38, linear('#e6fff0 #3fe0a8')) +
    arch(149, 272, 46, 60, linear('#a8693c #6d3d22')) +
    arch(228, 240, 20, 32) +
    object('bubbling-flask', 'leaf', 232, 210, 66),
  // The dome's arc spans 112 px, twice its radius of 56, and so is exactly half an ellipse; the
  // ball sits on its top at 120 - 62 = 58. Gable and plinth are painted after the columns to cover
  // their ends.
  library: () =>
    roof('M98 120 A56 62 0 0 1 210 120Z', 'sky') +
    circle(154, 52, 9, '#ffd65c', inked) +
    wall(56, 160, 196, 98, '#8a6f86 #54405c') +
    arch(154, 258, 44, 72) +
    [58, 100, 186, 228].map(x => rect(x, 164, 22, 94, 3, linear(STONE, 0), inked)).join('') +
    roof('M38 168 L154 98 L270 168Z', 'bone') +
    rect(42, 254, 224, 20, 4, linear(STONE), inked) +
    object('spell-book', 'violet', 130, 116, 48, { ink: 2 }),
  ruin: () =>
    wall(96, 170, 116, 100, '#b9bfcc #6c7488') +
    path(
      'M52 270 V116 h16 v14 h18 v-14 h18 V270Z M204 270 V150 l18 -16 l12 20 l22 -8 V270Z',
      linear('#cdd2dc #6c7488', 20),
      inked,
    ) +
    arch(154, 270, 56, 74, '#3a3f55') +
    object('padlock', 'gold', 128, 208, 52) +
    repeat(5, i => ellipse(48 + i * 54, 268 - (i % 2) * 12, 40, 19, '#fff', { 'fill-opacity': 0.7, filter: blur(5) })),
}

/** A building of the valley on its yard, 307 x 322. */
export const copyBuilding = (kind: keyof typeof HOUSES): Picture =>
  picture(
    307,
    322,
    () =>
      ellipse(154, 274, 148, 42, '#1c4a1c', { 'fill-opacity': 0.35 }) +
      ellipse(154, 264, 142, 40, linear('#f3dfae #c9a468'), stroke('#8a6430', 3)) +
      HOUSES[kind](),
  )

/**
 * The origin is the foot of the pillar. The bowl comes last, because its rim at -226 has to cover
 * the lower ends of the flames at -222.
 */
const brazier = (x: number, y: number, scale: number) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    light(0, -250, 150, 150, '#ffa23a'),
    rect(-26, -200, 52, 200, 3, linear('#a8808a #5a3a52@0.6 #38213c', 0), inked),
    rect(-36, -18, 72, 22, 4, '#6a4a60', inked),
    path('M-30 -222 C-48 -264 -10 -274 -8 -318 C22 -296 14 -276 24 -284 C44 -256 38 -236 30 -222Z', linear('#ff5a2a #ffd24a')),
    path('M-14 -222 C-22 -246 -2 -254 2 -274 C20 -252 20 -238 14 -222Z', '#fff6c0'),
    path('M-44 -226 H44 L28 -196 H-28Z', linear('#ffe08a #b0660f'), inked),
  )

/** A duelling ring between fires under an evening sky; its middle lies at (360, 820). */
export const duelRing = (): Picture =>
  fullScreen(() => {
    const random = seeded(23)
    // Every second point lies 90 px lower, more than the 60 px that random() can add, so peaks and
    // dips always alternate. A step of 95 gives 9 points, the last at x 720; the corner at 760
    // closes the shape beyond the screen.
    const peaks = (top: number, step: number, fill: string) =>
      path(
        `M-40 760 ${repeat(Math.ceil(820 / step), i => `L${i * step - 40} ${top + (i % 2) * 90 + random() * 60} `)}L760 760Z`,
        fill,
      )
    // The ground starts at 720 and hides the feet of the mountains, which end at 760. The small
    // braziers stand behind the ring, so they come before it and the large ones after.
    return (
      rect(0, 0, 720, 760, 0, linear('#1d1240 #5a2260@0.4 #d8503c@0.75 #ffb057')) +
      repeat(50, () => circle(random() * 720, random() * 380, 0.8 + random() * 1.6, '#ffe9d0', { 'fill-opacity': 0.7 })) +
      light(360, 520, 340, 320, '#ffd9a0') +
      circle(360, 520, 170, linear('#fff3c8 #ff9a4a')) +
      peaks(500, 95, '#8f3552') +
      peaks(580, 70, '#56224a') +
      rect(0, 720, 720, 880, 0, linear('#5c3450 #2a1630@0.3 #1a0e22')) +
      brazier(150, 750, 0.7) +
      brazier(570, 750, 0.7) +
      ellipse(360, 846, 350, 104, '#2c1830', inked) +
      ellipse(360, 824, 346, 98, radial('#f0c9a0 #b57f76@0.6 #7a4c62'), inked) +
      ellipse(360, 824, 280, 76, 'none', stroke('#ffd65c', 4)) +
      ellipse(360, 824, 190, 50, 'none', { ...stroke('#8a3a3a', 5), 'stroke-dasharray': '22 16' }) +
      brazier(46, 860, 1) +
      brazier(674, 860, 1) +
      repeat(36, () => circle(random() * 720, 380 + random() * 620, 1 + random() * 2.4, '#ffc45a', { 'fill-opacity': 0.7 }))
    )
  })
