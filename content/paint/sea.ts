import { seeded } from '#core/math/random'
import { cloud } from './landscapes'
import { chest, object } from './objects'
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
import { darker, INK, type Shades, WOOD } from './theme'

/** By the hour of the day: sky, sun and water. */
const HOURS: readonly (readonly [sky: string, sun: string, water: Shades])[] = [
  ['#4aa8f5 #d3f2ff', '#fffbd0', ['#7fe0f5', '#2f9fe0', '#1b5fae']],
  ['#f78fb0 #ffe3b0', '#fff3c0', ['#8fe8d8', '#2fb8b0', '#15707f']],
  ['#7f94c8 #e4f1ff', '#ffffff', ['#c4e8ff', '#6aa8dc', '#39629f']],
  ['#6a4fb8 #ff9a5a', '#ffe27a', ['#f0a8a0', '#8a5fb8', '#3d2f80']],
  ['#141a52 #3d4fa8', '#f4f1d8', ['#5f7fd8', '#27408f', '#121d55']],
]

const RIGS = {
  player: {
    hull: '#3f8fe8 #1b4f9e',
    cloth: '#ffffff #cfe4ff',
    flag: '#ffd23a',
    emblem: () => object('sun', 'gold', 41, 60, 30, { ink: 1.2 }),
  },
  // Pirates lie with their bows down, so their emblem stands on its head.
  pirate: {
    hull: '#b8323a #5a1420',
    cloth: '#5a5270 #201a30',
    flag: '#ff4a35',
    emblem: () => object('pirate-skull', 'bone', 41, 60, 30, { ink: 1.2, rotate: 180 }),
  },
}

/** A ship under full sail with its bow up, 112 x 140. */
export function shipFromAbove(kind: keyof typeof RIGS): Picture {
  const { hull, cloth, flag, emblem } = RIGS[kind]
  const sail = (y: number, half: number, belly: number) =>
    group(
      `translate(56 ${y})`,
      path(`M${-half} 0 C${-half} ${-belly} ${half} ${-belly} ${half} 0 Q0 -8 ${-half} 0Z`, linear(cloth), stroke(INK, 3)),
      rect(-half - 4, -2, 2 * half + 8, 6, 3, '#c17b3c', stroke(INK, 2.5)),
    )
  const paint = () =>
    path(
      'M56 4 C82 26 90 62 86 104 C84 126 74 136 56 136 C38 136 28 126 26 104 C22 62 30 26 56 4Z',
      linear(hull),
      stroke(INK, 4),
    ) +
    path(
      'M56 16 C74 34 80 64 77 102 C76 120 68 127 56 127 C44 127 36 120 35 102 C32 64 38 34 56 16Z',
      linear('#f6c98d #c17b3c'),
    ) +
    rect(40, 108, 32, 16, 5, '#8a5228', stroke(INK, 2)) +
    sail(48, 32, 36) +
    sail(96, 48, 56) +
    emblem() +
    path('M56 100 L50 122 L62 116Z', flag, stroke(INK, 2))
  return picture(112, 140, paint)
}

/** A ship under full sail that heads to the right, in a square. */
function shipFromSide(x: number, y: number, size: number): string {
  const cloth = linear('#ffffff #cfe4ff', 0)
  const mast = (at: number, top: number, half: number) =>
    path(`M${at} 74 V${top}`, 'none', stroke(INK, 3.5)) +
    path(`M${at} ${top} l12 3 l-12 4Z`, '#ff4a35', stroke(INK, 1.5)) +
    path(
      `M${at - half} ${top + 10} h${2 * half} Q${at + half + 10} 46 ${at + half} 64 h${-2 * half} Q${at - half + 8} 46 ${at - half} ${top + 10}Z`,
      cloth,
      stroke(INK, 2),
    )
  return group(
    `translate(${x} ${y}) scale(${size / 100})`,
    mast(28, 18, 11) + mast(56, 4, 16),
    path('M78 28 L96 64 H78Z', cloth, stroke(INK, 2)),
    path('M4 62 H20 L24 70 H80 L98 64 Q90 92 70 92 H24 Q8 88 4 62Z', linear('#dd9c58 #7a4220'), stroke(INK, 2.5)),
    path('M10 76 H90', 'none', stroke('#3f8fe8', 4)),
    path('M2 92 q8 -6 16 0 t16 0 t16 0 t16 0 t16 0 t14 0', 'none', stroke('#fff', 3)),
  )
}

/** A ship before an isle, 379 x 144; the hour counts from 1. */
export function seaBanner(hour: number): Picture {
  const [sky, sun, [light, mid, dark]] = HOURS[hour - 1]
  const wave = (i: number) =>
    path(`M${(i * 97) % 350} ${84 + ((i * 29) % 54)} q7 -6 14 0 q7 6 14 0`, 'none', { ...stroke(light, 2.5), opacity: 0.8 })
  const paint = () =>
    rect(0, 0, 379, 76, 0, linear(sky)) +
    circle(96 + hour * 34, 30, 17, sun) +
    ellipse(320, 76, 70, 24, darker(mid, 0.25)) +
    rect(0, 72, 379, 72, 0, linear(`${light} ${mid}@0.3 ${dark}`)) +
    repeat(14, wave) +
    shipFromSide(156, 2, 100) +
    rect(2, 2, 375, 140, 17, 'none', stroke(INK, 4))
  return picture(379, 144, paint, { round: 18 })
}

const PALM = ['#c9f07a', '#4faa3c', '#236b32'] as const
const palm = (x: number, y: number, size: number, lean: number) => {
  const leaf = (turn: number) =>
    group(
      `rotate(${turn})`,
      path(
        'M0 0 Q26 -22 56 4 Q50 14 44 8 Q36 16 30 6 Q20 12 14 4 Q6 8 0 0Z',
        linear(`${PALM[0]} ${PALM[1]}@0.6 ${PALM[2]}`),
        stroke(PALM[2], 2),
      ),
    )
  return group(
    `translate(${x} ${y}) scale(${size})`,
    ellipse(lean * 0.3, 2, 22, 7, '#4a3a10', { opacity: 0.3 }),
    path(
      `M-6 0 Q${-4 + lean * 0.2} -40 ${lean - 4} -78 h9 Q${lean * 0.4 + 8} -38 8 0Z`,
      linear('#d89a5a #7a4a22', 0),
      stroke(INK, 2.5),
    ),
    group(
      `translate(${lean} -78)`,
      [150, 205, 255, -20, 25, -62].map(leaf).join(''),
      circle(-3, 5, 6, '#7a4a22', stroke(INK, 2)) + circle(8, 6, 6, '#8f5a2c', stroke(INK, 2)),
    ),
  )
}
const rock = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path('M-30 4 L-24 -22 L-6 -40 L16 -30 L30 4 Q0 14 -30 4Z', linear('#d5d2e4 #8c88ac@0.5 #4e4a72'), stroke(INK, 3)),
    path('M-6 -40 L16 -30 L6 -12 L-12 -16Z', '#fff', { opacity: 0.3 }),
  )
const hut = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    rect(-20, -26, 40, 28, 3, linear('#f0c88a #b97a3c'), stroke(INK, 3)),
    rect(-6, -16, 12, 18, 3, '#5a3014'),
    path('M-30 -24 L0 -56 L30 -24 Q0 -14 -30 -24Z', linear('#ffe08a #c98a2c'), stroke(INK, 3)),
  )
const lighthouse = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path('M-16 0 L-11 -96 H11 L16 0Z', linear('#ffffff #c9cfe4', 0), stroke(INK, 3)),
    path('M-14.5 -28 L-13.4 -50 H13.4 L14.5 -28Z M-12.5 -70 L-11.6 -88 H11.6 L12.5 -70Z', '#e2462f'),
    rect(-13, -118, 26, 22, 3, linear('#fffbd0 #ffc83a'), stroke(INK, 3)),
    path('M-17 -116 L0 -138 L17 -116Z', '#e2462f', stroke(INK, 3)),
    circle(0, -107, 46, radial('#fff6b0/.6 #fff6b0/0')),
  )

/** What stands on an isle whose middle lies at 0, 0. */
const SIGHTS: readonly (() => string)[] = [
  () => palm(-22, -4, 0.95, -18) + palm(16, 2, 1.15, 16) + chest(-14, 0, 34),
  () =>
    path(
      'M-66 4 L-30 -62 Q-22 -74 -12 -66 L6 -66 Q16 -72 22 -60 L64 4 Q0 24 -66 4Z',
      linear('#b08a74 #7a5248@0.5 #4a2f38'),
      stroke(INK, 3),
    ) +
    path('M-27 -66 Q-2 -54 20 -64 L10 -40 L0 -52 L-10 -30Z', linear('#fff3a0 #ff7a2a')) +
    repeat(3, i => circle(-4 + i * 12, -84 - i * 20, 11 + i * 5, '#fff', { opacity: 0.75 - i * 0.15 })) +
    palm(-54, 12, 0.6, -14),
  () => rock(-38, 2, 0.8) + lighthouse(2, 2, 1) + rock(36, 8, 0.6),
  () => palm(-40, 0, 0.9, -16) + hut(-2, 0, 0.9) + hut(34, 10, 0.75),
  () => rock(-26, 0, 1.1) + rock(22, 6, 0.9) + object('anchor', 'steel', -20, -30, 50, { rotate: 18 }),
]

/** The sea from above, with isles, foam and reefs; the next map follows upwards. */
export const seaMap = (seed: number, [light, mid, deep]: Shades): Picture =>
  picture(
    720,
    1280,
    () => {
      const random = seeded(seed)
      const patch = () =>
        ellipse(random() * 720, 120 + random() * 1040, 60 + random() * 100, 26 + random() * 44, random() > 0.45 ? light : deep, {
          opacity: 0.32,
          filter: blur(16),
        })
      const ripple = () => {
        const [x, y, w] = [random() * 700, 30 + random() * 1220, 22 + random() * 34]
        return path(
          `M${x} ${y} q${w / 4} -9 ${w / 2} 0 t${w / 2} 0 m${-w * 0.7} 12 q${w / 8} -6 ${w / 4} 0 t${w / 4} 0`,
          'none',
          {
            ...stroke('#fff', 3.5),
            opacity: 0.3,
          },
        )
      }
      const isle = (i: number) => {
        const [x, y, size] = [
          i % 2 ? 640 + random() * 40 : 40 + random() * 40,
          150 + i * 240 + random() * 50,
          0.74 + random() * 0.22,
        ]
        const ring = (rx: number, ry: number, colour: string, opacity: number) => ellipse(0, 14, rx, ry, colour, { opacity })
        return group(
          `translate(${x} ${y}) scale(${size})`,
          ring(132, 66, light, 0.35) + ring(114, 54, light, 0.6) + ring(100, 46, '#ffffff', 0.85),
          ellipse(0, 16, 92, 40, '#b98a4a', stroke(INK, 3)),
          ellipse(0, 8, 92, 38, linear('#fff4cc #ecc888'), stroke(INK, 3)),
          ellipse(-4, 3, 72, 26, linear('#c4ee74 #5cb046')),
          SIGHTS[(i + seed / 10) % SIGHTS.length](),
        )
      }
      return (
        rect(0, 0, 720, 1280, 0, mid) +
        repeat(34, patch) +
        repeat(46, ripple) +
        repeat(40, () => circle(random() * 720, 20 + random() * 1240, 1.5 + random() * 2.5, '#fff', { opacity: 0.6 })) +
        repeat(5, isle) +
        rect(0, 0, 720, 1280, 0, linear(`${deep}/.45 ${deep}/0@0.2 ${deep}/0@0.8 ${deep}/.45`, 0))
      )
    },
    { scale: 1 },
  )

/** A bay in the morning with a ship at its mooring, 720 x 1600. Only the left 300 stay free of the list. */
export const harbour = (): Picture =>
  fullScreen(() => {
    const wave = (i: number) =>
      path(`M${(i * 89) % 320} ${650 + i * 24} q9 -8 18 0 t18 0 t18 0`, 'none', { ...stroke('#fff', 3.5), opacity: 0.55 })
    const gull = (x: number, y: number, size: number) =>
      path(
        `M${x - 14 * size} ${y} q${7 * size} ${-10 * size} ${14 * size} 0 q${7 * size} ${-10 * size} ${14 * size} 0`,
        'none',
        stroke('#fff', 4),
      )
    const plank = (i: number) => rect(-6, 1168 + i * 36, 740, 35, 5, linear(WOOD.join(' ')), stroke(INK, 3))
    const post = (x: number, y: number) =>
      rect(x, y, 30, 96, 8, linear(WOOD.join(' '), 0), stroke(INK, 4)) +
      rect(x - 3, y + 18, 36, 9, 4, '#f0d9a0', stroke(INK, 2)) +
      rect(x - 3, y + 29, 36, 9, 4, '#e0c280', stroke(INK, 2))
    return (
      rect(0, 0, 720, 630, 0, linear('#3f8fe8 #8fd2fb@0.5 #fff0c4@0.92 #ffe0a0')) +
      circle(206, 500, 210, radial('#fffbe0/.95 #fff0b0/0')) +
      circle(206, 500, 52, '#fffdf0') +
      cloud(10, 230, 0.95, 0.95) +
      cloud(170, 330, 0.7, 0.9) +
      cloud(-10, 430, 0.6, 0.85) +
      gull(90, 320, 1) +
      gull(140, 350, 0.7) +
      gull(250, 290, 0.8) +
      path('M-10 630 V566 Q36 526 84 554 Q130 518 176 574 Q210 594 240 630Z', linear('#8fc8a8 #5a9c74')) +
      group('translate(48 566)', lighthouse(0, 0, 0.92)) +
      rect(0, 622, 720, 990, 0, linear('#bff0f5 #4fbce8@0.1 #1f7fd0@0.4 #1a5aa8')) +
      repeat(9, i => ellipse(206, 640 + i * 26, 34 + i * 9, 5, '#fffbe0', { opacity: 0.5 - i * 0.045 })) +
      repeat(22, wave) +
      ellipse(160, 750, 140, 18, '#0f3f7a', { opacity: 0.4, filter: blur(6) }) +
      shipFromSide(16, 484, 286) +
      repeat(13, plank) +
      repeat(6, i => rect(40 + i * 120, 1168, 4, 432, 0, INK, { opacity: 0.18 })) +
      post(258, 1110) +
      post(-8, 1118) +
      object('barrel', 'wood', 228, 1180, 78)
    )
  })
