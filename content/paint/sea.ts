import { object } from './objects'
import { circle, ellipse, group, linear, type Picture, path, picture, rect, repeat, stroke } from './svg'
import { darker, INK, type Shades } from './theme'

/** By the hour of the day: sky, sun and water. */
const HOURS: readonly (readonly [sky: string, sun: string, water: Shades])[] = [
  ['#4aa8f5 #d3f2ff', '#fffbd0', ['#7fe0f5', '#2f9fe0', '#1b5fae']],
  ['#f78fb0 #ffe3b0', '#fff3c0', ['#8fe8d8', '#2fb8b0', '#15707f']],
  ['#7f94c8 #e4f1ff', '#ffffff', ['#c4e8ff', '#6aa8dc', '#39629f']],
  ['#6a4fb8 #ff9a5a', '#ffe27a', ['#f0a8a0', '#8a5fb8', '#3d2f80']],
  ['#141a52 #3d4fa8', '#f4f1d8', ['#5f7fd8', '#27408f', '#121d55']],
]

const RIGS = {
  own: {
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
export function shipFromSide(x: number, y: number, size: number): string {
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
