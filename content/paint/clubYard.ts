/*
 * Paints the buildings of a club as separate pictures, and the grounds as a full screen without
 * them. Small helpers return SVG markup, which the exported painters join with +, so each fragment
 * covers those joined before it and the order of the terms is the depth of the scene. Windows,
 * doors, spires and pennants are placed by their base, with y growing downwards. The buildings
 * rest on fixed numbers; the grounds scatter plants and stones through one shared generator.
 */
import { bush, chance, cloud, flowers, LANDS, pine, ridge, sun, tree, tufts } from './landscapes'
import { gem, object } from './objects'
import {
  circle,
  ellipse,
  fullScreen,
  group,
  linear,
  linearAcross,
  type Picture,
  path,
  picture,
  radial,
  rect,
  repeat,
  stroke,
} from './svg'
import { GOLD, HUES, INK, type Shades } from './theme'

// The grounds of a club and its buildings.

const inked = stroke(INK, 4)
const thin = stroke(INK, 2.5)
const wall = () => linear('#fffaec #f0d9b8@0.55 #c9a088', 15)
const shaded = ([light, mid, dark]: Shades) => linear(`${light} ${mid}@0.45 ${dark}`, 25)
const shadow = (x: number, y: number, r: number) => ellipse(x, y, r, r * 0.16, '#14300f', { opacity: 0.35 })

/**
 * y is the foot and h the full height, arch included. The sides are h - w / 2 tall under a half
 * circle of radius w / 2: a 20 x 34 window gets sides of 24 and an arc of 10. With h below w / 2
 * the sides would run downwards.
 */
const archShape = (x: number, y: number, w: number, h: number) =>
  `M${x - w / 2} ${y} v${w / 2 - h} a${w / 2} ${w / 2} 0 0 1 ${w} 0 v${h - w / 2}Z`

/** Windows and doors stand on y, about x. */
const litWindow = (x: number, y: number, w = 20, h = 34, light = '#fff6b8 #ffb93a') =>
  path(archShape(x, y, w, h), linear(light), thin) +
  path(`M${x} ${y} v${-h} M${x - w / 2} ${y - h * 0.45} h${w}`, 'none', stroke('#7a4220', 1.8))

const door = (x: number, y: number, w: number, h: number) =>
  path(archShape(x, y, w + 16, h + 8), '#c9b0a0', thin) +
  path(archShape(x, y, w, h), linear('#c17b3c #6d3d22'), thin) +
  path(`M${x} ${y} v${-h}`, 'none', thin) +
  circle(x - 7, y - h * 0.4, 3, GOLD[1]) +
  circle(x + 7, y - h * 0.4, 3, GOLD[1])

/**
 * One brick mark per 1300 square px, so a 72 x 172 wall gets floor(9.5) = 9. The remainders keep
 * the 18 x 8 marks inside the wall. w must exceed 28 and h 20, since a remainder by zero puts NaN
 * into the markup.
 */
const masonry = (x: number, y: number, w: number, h: number) =>
  rect(x, y, w, h, 3, wall(), inked) +
  repeat(Math.floor((w * h) / 1300), i =>
    rect(x + 5 + ((i * 47) % (w - 28)), y + 8 + ((i * 29) % (h - 20)), 18, 8, 3, '#b58a70', { opacity: 0.28 }),
  )

const spire = (x: number, y: number, half: number, h: number, hue: Shades) =>
  path(
    `M${x - half} ${y} Q${x - half * 0.3} ${y - h * 0.4} ${x} ${y - h} Q${x + half * 0.3} ${y - h * 0.4} ${x + half} ${y} Q${x} ${y + 14} ${x - half} ${y}Z`,
    shaded(hue),
    inked,
  ) +
  path(
    `M${x - half * 0.66} ${y - h * 0.17} Q${x} ${y - h * 0.08} ${x + half * 0.66} ${y - h * 0.17}`,
    'none',
    stroke(GOLD[1], 3),
  ) +
  circle(x, y - h, 5.5, GOLD[1], thin)

/**
 * y is the foot of the pole, so callers pass the tip of a spire: 174 - 92 = 82 on the side towers
 * of the hall. It goes before the spire, whose gold ball then covers the foot.
 */
const pennant = (x: number, y: number) =>
  path(`M${x} ${y} v-28`, 'none', stroke(INK, 3)) + path(`M${x} ${y - 28} q14 -3 30 8 q-16 3 -30 9Z`, shaded(HUES.yellow), thin)

/** A tiled roof seen from its long side, with its eaves on y. */
const roof = (x: number, y: number, w: number, h: number, hue: Shades) =>
  path(`M${x} ${y} l${h * 0.45} ${-h} h${w - h * 0.9} l${h * 0.45} ${h}Z`, shaded(hue), inked) +
  repeat(3, row => {
    // The roof narrows by 0.45 px a side for each px of height, and 4 px more keep the tiles off
    // its outline. With h = 66 the lowest row starts 29.7 * 0.25 + 4 = 11.4 px in.
    const inset = h * 0.45 * (0.25 + row * 0.25) + 4
    const tile = (w - 2 * inset) / 10
    return path(
      `M${x + inset} ${y - h * (0.25 + row * 0.25)}${` q${tile / 2} 9 ${tile} 0`.repeat(10)}`,
      'none',
      stroke(hue[2], 2),
    )
  })

const steps = (x: number, y: number, w: number) =>
  repeat(2, i => rect(x - w / 2 - i * 12, y + i * 10, w + i * 24, 11, 3, linear('#efe6da #b3a297'), thin))

export const clubHall = (): Picture =>
  picture(420, 380, () => {
    const tower = (x: number) =>
      masonry(x - 36, 170, 72, 172) + pennant(x, 82) + spire(x, 174, 48, 92, HUES.red) + litWindow(x, 232) + litWindow(x, 304)
    const hanging = (x: number) =>
      path(`M${x - 14} 244 h28 v62 l-14 -12 l-14 12Z`, shaded(HUES.blue), thin) + circle(x, 266, 7, GOLD[1])
    // From the keep at the rear to the gable with its door. The gable's edge is one line painted
    // twice, 15 px dark and then 8 px gold, which leaves 3.5 px of dark on both sides; change the
    // two paths together.
    return (
      shadow(210, 344, 205) +
      masonry(172, 104, 76, 90) +
      pennant(210, 36) +
      spire(210, 108, 52, 72, HUES.red) +
      litWindow(210, 158) +
      masonry(90, 226, 240, 116) +
      roof(78, 232, 264, 66, HUES.red) +
      tower(60) +
      tower(360) +
      path('M152 342 V226 L210 176 L268 226 V342Z', wall(), inked) +
      path('M144 232 L210 174 L276 232', 'none', stroke(INK, 15)) +
      path('M144 232 L210 174 L276 232', 'none', stroke(GOLD[1], 8)) +
      object('crown', 'gold', 188, 204, 44, { ink: 2.2 }) +
      hanging(124) +
      hanging(296) +
      door(210, 342, 62, 80) +
      steps(210, 342, 100)
    )
  })

export const skillTower = (): Picture =>
  picture(230, 360, () => {
    const light = '#e4fbff #4fbcff'
    return (
      shadow(115, 330, 108) +
      circle(115, 52, 52, radial('#dff9ff/.95 #8fdcff/.5@0.45 #8fdcff/0')) +
      masonry(146, 240, 60, 88) +
      spire(176, 244, 42, 62, HUES.purple) +
      litWindow(182, 300, 18, 30, light) +
      masonry(64, 196, 102, 134) +
      masonry(52, 158, 126, 54) +
      repeat(3, i => litWindow(79 + i * 36, 204, 18, 28, light)) +
      spire(115, 162, 82, 82, HUES.purple) +
      gem(88, 22, 54, 'sky') +
      door(115, 330, 40, 54) +
      steps(115, 330, 64) +
      object('spell-book', 'violet', 92, 218, 46, { ink: 2.2, inner: '#ffe9a0' }) +
      object('crystal-growth', 'teal', 8, 274, 60, { ink: 2.6 })
    )
  })

/**
 * The chimney reaches down to 96, but the roof is painted later and hides it below the ridge at
 * 144 - 76 = 68, so 22 px show.
 */
export const archive = (): Picture =>
  picture(260, 260, () => {
    const beams = 'M38 140 V232 M222 140 V232 M92 140 V232 M168 140 V232'
    return (
      shadow(130, 234, 126) +
      repeat(3, i => circle(196 + i * 12, 34 - i * 11, 7 + i * 2, '#ffffff', { opacity: 0.8 - i * 0.2 })) +
      masonry(172, 46, 32, 50) +
      masonry(32, 132, 196, 100) +
      path(beams, 'none', stroke('#8a5228', 6)) +
      roof(12, 144, 236, 76, HUES.blue) +
      litWindow(65, 204, 28, 40) +
      litWindow(195, 204, 28, 40) +
      door(130, 232, 42, 60) +
      steps(130, 232, 64) +
      circle(130, 112, 40, linear(`${GOLD[0]} ${GOLD[2]}`), inked) +
      circle(130, 112, 32, radial('#c98a5a #6d3d22')) +
      object('scroll-unfurled', 'paper', 105, 87, 50, { ink: 2.2 })
    )
  })

export const bossLair = (): Picture =>
  picture(340, 260, () => {
    const rock = () => linear('#b3a6c4 #746890@0.5 #453a60', 60)
    const brazier = (x: number) =>
      circle(x, 166, 40, radial('#ffd24a/.7 #ff9a2a/0')) +
      object('flame', 'fire', x - 21, 140, 42, { ink: 2 }) +
      path(`M${x - 21} 180 h42 l-12 18 v40 h-18 v-40Z`, linear('#8a8098 #453a60', 0), thin)
    // The teeth follow the arch, which peaks at 108: their tops lie at 136, 124, 120, 124 and 136.
    // The middle one is 16 wide from 162 on and so centres on 170.
    return (
      shadow(170, 236, 168) +
      path('M14 236 L30 150 L62 118 L84 52 L122 72 L170 24 L214 66 L254 46 L280 122 L312 152 L326 236Z', rock(), inked) +
      path('M84 52 L100 124 L62 118Z M254 46 L240 120 L280 122Z M30 150 L62 196 L14 236Z', '#ffffff', { opacity: 0.18 }) +
      path('M100 124 L86 170 M240 120 L256 168 M122 72 L130 100 M214 66 L208 98', 'none', stroke('#453a60', 3)) +
      path(archShape(170, 236, 132, 128), radial('#ffe27a #f5622a@0.35 #6a1030@0.8 #2a0a24', 0.5, 1, 1), inked) +
      repeat(5, i => path(`M${120 + i * 21} ${120 + (i - 2) ** 2 * 4} l8 26 l8 -26Z`, '#fff4dc', thin)) +
      object('daemon-skull', 'bone', 122, 34, 96, { inner: '#d8301c' }) +
      brazier(70) +
      brazier(270)
    )
  })

const fountain = (x: number, y: number) =>
  group(
    `translate(${x} ${y})`,
    path('M-66 0 v16 a66 28 0 0 0 132 0 v-16Z', linear('#efe6da #a8968c', 0), thin),
    ellipse(0, 0, 66, 28, '#f6eee2', thin),
    ellipse(0, 1, 55, 21, radial('#dff9ff #4fbcff@0.7 #2f8df0')),
    path('M-9 4 l4 -40 h10 l4 40Z', wall(), thin),
    path('M-28 -42 q28 26 56 0Z', wall(), thin),
    path('M0 -44 v-26 M0 -62 q-34 -26 -42 56 M0 -62 q34 -26 42 56', 'none', { ...stroke('#dff9ff', 4), opacity: 0.9 }),
  )

/** 720 x 1600: a paved square, with paths to where the buildings stand. */
export const clubGrounds = (): Picture =>
  fullScreen(() => {
    const { ridges, pines, trees, ground, tufts: grass } = LANDS.spring
    // Ridges, pines, tufts, flowers, stones and trees take their values from `by` in turn, and +
    // evaluates from left to right. Adding or moving one of these terms changes what the later
    // ones get.
    const [by, horizon] = [chance(23), 610]
    const ways = 'M360 700 V1600 M130 1000 Q250 1030 360 940 Q470 1030 590 1000'
    // Called with 12 in the dark colour, then with 0 in the light one, which leaves a 6 px border.
    // Each call paints all three shapes, so the light pass also clears the borders where path and
    // squares meet.
    const paving = (grow: number, colour: string) =>
      path(ways, 'none', stroke(colour, 74 + grow)) +
      ellipse(360, 920, 170 + grow / 2, 96 + grow / 2, colour) +
      ellipse(360, 716, 190 + grow / 2, 44 + grow / 2, colour)
    const stone = (x: number, y: number) => rect(x - 13, y - 6, 26, 12, 5, by.pick(['#fff6d8', '#d2ac72']), { opacity: 0.7 })
    // The sky ends 20 px below the horizon, so the wavy edge of the ground leaves no gap. In the
    // two stone rings, count times angle step makes one full turn (26 * 0.2417 and 16 * 0.3927 are
    // both about 6.28); change one factor and the other must follow.
    return (
      rect(0, 0, 720, horizon + 20, 0, linear('#2f86e6 #7cc8fb@0.5 #d3f2ff@0.8 #fff2cf')) +
      sun(620, 360, 30, 700) +
      cloud(50, 400, 0.9, 0.95) +
      cloud(540, 440, 0.7, 0.9) +
      cloud(150, 230, 0.6, 0.7) +
      path(ridge(by, 720, horizon - 110, 36, 150, 700), linear(ridges[0])) +
      path(ridge(by, 720, horizon - 60, 20, 120, 700), linear(ridges[1])) +
      repeat(16, i => pine(i * 48, horizon + by.between(-8, 8), by.between(0.55, 0.85), pines)) +
      path(ridge(by, 720, horizon, 6, 160, 1600), linearAcross(ground, 0, horizon, 0, 1600)) +
      tufts(by, 720, horizon + 30, 1600, grass) +
      flowers(by, 720, horizon + 40, 1600) +
      paving(12, '#b8975a') +
      paving(0, '#f0d9a4') +
      repeat(50, i => stone(360 + (i % 2 ? 17 : -17), 700 + i * 18)) +
      repeat(26, i => stone(360 + Math.cos(i * 0.2417) * 146, 920 + Math.sin(i * 0.2417) * 78)) +
      repeat(16, i => stone(360 + Math.cos(i * 0.3927) * 104, 920 + Math.sin(i * 0.3927) * 52)) +
      fountain(360, 914) +
      [
        [30, 680, 0.9],
        [112, 656, 0.7],
        [690, 690, 0.95],
        [606, 660, 0.7],
        [40, 1260, 1.25],
        [686, 1240, 1.15],
        [96, 1480, 1.2],
        [640, 1490, 1.3],
      ]
        .map(([x, y, size]) => tree(by, x, y, size, trees))
        .join('') +
      bush(130, 1300, 0.9, trees) +
      bush(600, 1296, 0.9, trees) +
      rect(0, 0, 720, 1600, 0, radial('#fff/0@0.6 #0d2b4c/.35', 0.5, 0.5, 0.8))
    )
  })
