import { circle, ellipse, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from '../paint/svg'
import { darker, INK, lighter } from '../paint/theme'

// Chat faces of 50 x 50, drawn on a field of 100 with the head about its middle. A face moves with `t`, which runs
// from 0 to 1 once in a loop.

type Part = (t: number) => string
const turn = (t: number) => Math.sin(t * 2 * Math.PI)
const ink = (width = 5) => stroke(INK, width)
const both = (paint: (side: number) => string) => paint(-1) + paint(1)
const eye = (paint: (side: number) => string) => both(side => group(`translate(${50 + side * 16} 46)`, paint(side)))
const line = (d: string, width = 5) => path(d, 'none', ink(width))
const drop = (x: number, y: number, size: number, fill = '#7cc8ff') =>
  group(`translate(${x} ${y}) scale(${size})`, path('M0 -7 Q7 3 0 6 Q-7 3 0 -7Z', fill, stroke('#2f7fd0', 1.6)))
const heart = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path('M0 8 C-14 -2 -8 -12 0 -4 C8 -12 14 -2 0 8Z', linear('#ff9a9a #f0304a'), ink(2.4)),
  )
const starAt = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path('M0 -9L2.8 -3L9 -2.4L4.4 2L5.8 8.6L0 5.2L-5.8 8.6L-4.4 2L-9 -2.4L-2.8 -3Z', linear('#fff3a0 #ffb41f'), ink(2)),
  )
const letters = (text: string, x: number, y: number, size: number, fill = '#fff') =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${size}" fill="${fill}" stroke="${INK}" stroke-width="4" stroke-linejoin="round" paint-order="stroke">${text}</text>`

const ball = (white = 8, pupil = 4.5, dx = 0, dy = 0) => circle(0, 0, white, '#fff', ink(2.6)) + circle(dx, dy, pupil, INK)

const EYES = {
  dot: () => eye(() => ellipse(0, 0, 5.2, 7, INK) + circle(-1.6, -2.4, 1.9, '#fff')),
  happy: () => eye(() => line('M-8 3 Q0 -9 8 3')),
  closed: () => eye(() => line('M-8 -2 Q0 7 8 -2')),
  flat: () => eye(() => line('M-7 0 H7')),
  wide: t => eye(() => ball(9, 4 + turn(t))),
  sad: () => eye(side => ball(8, 4.6, 0, 2) + line(`M${-9 * side} -15 L${8 * side} -9`, 4)),
  angry: () => eye(side => ball(7.4, 4.2, -side, 1) + line(`M${-10 * side} -6 L${9 * side} -15`, 5)),
  sly: t => eye(() => group(`translate(${turn(t) * 3} 0)`, ellipse(0, 1, 4.5, 5, INK)) + line('M-9 -6 H9', 4.5)),
  squeeze: () => eye(side => line(`M${7 * side} -7 L${-6 * side} 0 L${7 * side} 7`)),
  heart: t => eye(() => heart(0, 0, 1.05 + 0.2 * turn(t))),
  star: () => eye(() => starAt(0, 0, 1.15)),
  money: () => eye(() => circle(0, 0, 9, linear('#fff3a0 #f0a01f'), ink(2.6)) + line('M0 -5 V5', 3.4)),
  dizzy: t => eye(() => group(`rotate(${t * 360})`, path('M0 0 Q5 -5 6 1 Q5 8 -2 7 Q-9 4 -7 -4 Q-3 -10 4 -9', 'none', ink(3)))),
  cool: () =>
    path('M20 38 H80 L77 52 Q74 58 66 58 Q56 58 53 47 H47 Q44 58 34 58 Q26 58 23 52Z', linear('#4a4a66 #14141f'), ink(3)) +
    path('M27 42 L38 42 L30 52Z', '#fff', { opacity: 0.4 }),
  wink: t =>
    group('translate(34 46)', ellipse(0, 0, 5.2, 7, INK)) +
    group('translate(66 46)', t < 0.5 ? line('M-8 2 Q0 -7 8 2') : ellipse(0, 0, 5.2, 7, INK)),
} satisfies Record<string, Part>
export type Eyes = keyof typeof EYES

const open = (d: string, tongue = '') => path(d, '#8c2233', ink(3.4)) + tongue
const MOUTHS = {
  smile: () => line('M36 66 Q50 78 64 66'),
  smirk: () => line('M40 70 Q56 74 66 62'),
  flat: () => line('M39 70 H61'),
  sad: () => line('M37 76 Q50 62 63 76'),
  pout: () => line('M42 73 Q50 66 58 73'),
  wavy: t => group(`translate(${turn(t) * 2} 0)`, line('M34 70 Q39 64 44 70 T54 70 T66 70')),
  o: t => ellipse(50, 71, 6 + turn(t), 8 + turn(t), '#8c2233', ink(3.4)),
  kiss: () => line('M47 62 Q57 64 50 69 Q57 73 47 77', 4.5),
  laugh: t =>
    open(
      `M32 62 H68 Q${67} ${84 + turn(t) * 2} 50 ${85 + turn(t) * 2} Q33 ${84 + turn(t) * 2} 32 62Z`,
      ellipse(50, 79, 9, 4.5, '#ff8a8a'),
    ),
  grin: () => path('M32 62 Q50 68 68 62 Q66 80 50 80 Q34 80 32 62Z', '#fff', ink(3.4)) + line('M35 70 Q50 74 65 70', 2),
  teeth: t => rect(34, 64 + turn(t), 32, 14, 6, '#fff', ink(3.4)) + line('M42 65V77M50 65V77M58 65V77', 2),
  tongue: t =>
    line('M36 65 Q50 74 64 65') +
    path(`M48 69 H62 V${78 + turn(t) * 2} Q55 ${88 + turn(t) * 2} 48 ${78 + turn(t) * 2}Z`, '#ff7a8a', ink(3)),
  wail: t => open(`M34 ${84} Q32 62 50 62 Q68 62 66 84 Q50 ${78 + turn(t) * 3} 34 84Z`),
  drool: t => line('M36 66 Q50 78 64 66') + drop(63, 74 + (t % 1) * 10, 0.9),
  sick: () => line('M34 70 Q39 64 44 70 T54 70 T66 70') + path('M44 72 Q50 92 58 72Z', '#7fc63a', ink(2.4)),
} satisfies Record<string, Part>
export type Mouth = keyof typeof MOUTHS

const rising = (t: number, paint: (age: number, i: number) => string, count = 2) =>
  repeat(count, i => {
    const age = (t + i / count) % 1
    return `<g opacity="${Math.sin(age * Math.PI).toFixed(2)}">${paint(age, i)}</g>`
  })
const EXTRAS = {
  none: () => '',
  blush: () => both(side => ellipse(50 + side * 26, 62, 7, 4.5, '#ff5a6a', { opacity: 0.55 })),
  hearts: t => rising(t, (age, i) => heart(78 + i * 8, 42 - age * 30, 0.7 + i * 0.2)),
  drops: t => both(side => drop(50 + side * (30 + turn(t) * 3), 52, 1.1)),
  tears: t => both(side => drop(50 + side * 20, 58 + (t % 1) * 16, 1)),
  streams: t =>
    both(side =>
      path(`M${50 + side * 16 - 5} 52 V${82 + turn(t) * 2} H${50 + side * 16 + 5} V52Z`, '#8fd0ff', { opacity: 0.85 }),
    ),
  anger: t =>
    group(
      `translate(76 24) scale(${1 + 0.2 * turn(t)})`,
      path('M-9 -3 Q-3 -3 -3 -9M3 -9 Q3 -3 9 -3M9 3 Q3 3 3 9M-3 9 Q-3 3 -9 3', 'none', stroke('#d8201c', 4)),
    ),
  steam: t => both(side => rising(t, age => ellipse(50 + side * (40 + age * 8), 34 - age * 14, 6, 4.5, '#fff', ink(2)))),
  sweat: t => drop(78, 30 + (t % 1) * 8, 1.5),
  zzz: t => rising(t, (age, i) => letters('z', 72 + age * 14, 34 - age * 22, 15 + i * 5, '#9fc4ff'), 3),
  stars: t =>
    repeat(3, i => starAt(50 + 36 * Math.cos(2 * Math.PI * (t + i / 3)), 15 + 6 * Math.sin(2 * Math.PI * (t + i / 3)), 0.8)),
  wave: t =>
    group(
      `translate(82 66) rotate(${turn(t) * 22})`,
      path('M-7 10 V-6 Q-7 -12 -2 -12 H4 Q9 -12 9 -6 V4 Q9 12 1 12Z', linear('#ffe08a #f5a524'), ink(3)),
    ),
  flower: () =>
    group(
      'translate(22 22)',
      repeat(5, i => circle(8 * Math.cos(i * 1.257), 8 * Math.sin(i * 1.257), 5.5, '#ff8ab4', ink(2))) +
        circle(0, 0, 4.5, '#ffe25e', ink(2)),
    ),
  dots: () => repeat(3, i => circle(68 + i * 10, 18, 3.4, '#fff', ink(2.4))),
  question: t => letters('?', 80, 32 + turn(t) * 2, 30, '#ffe25e'),
  bulb: t =>
    group(
      `translate(78 20) scale(${1 + 0.15 * turn(t)})`,
      circle(0, -2, 10, radial('#fff #ffe25e@0.5 #ffb41f'), ink(2.6)) + rect(-4, 7, 8, 6, 2, '#9fb0c4', ink(2)),
    ),
  thumb: () =>
    group('translate(80 70)', path('M-8 -2 L-2 -14 Q4 -16 3 -8 L2 -4 H11 Q14 8 8 12 H-8Z', linear('#ffe08a #f5a524'), ink(3))),
  cold: t =>
    repeat(2, i =>
      group(`translate(${18 + i * 64} ${20 + turn(t + i / 2) * 3})`, line('M-7 0H7M0 -7V7M-5 -5L5 5M5 -5L-5 5', 2.4)),
    ),
  crown: () =>
    path('M30 20 L26 2 L40 10 L50 -2 L60 10 L74 2 L70 20Z', linear('#fff3a0 #ffb41f'), ink(3)) + circle(50, 12, 3, '#f0304a'),
  notes: t =>
    rising(
      t,
      (age, i) =>
        group(
          `translate(${78 - i * 56 + turn(age) * 4} ${36 - age * 22})`,
          circle(-3, 6, 4, '#5a5fd0', ink(2)) + line('M1 6 V-8 L8 -5', 3),
        ),
      2,
    ),
  confetti: t =>
    repeat(7, i =>
      rect(8 + i * 13, (i * 37 + t * 60) % 60, 5, 8, 1, ['#f0304a', '#ffe25e', '#4fbcff', '#62c531'][i % 4], {
        transform: `rotate(${i * 40 + t * 180} ${10 + i * 13} ${((i * 37 + t * 60) % 60) + 4})`,
      }),
    ),
  clap: t =>
    both(side =>
      group(
        `translate(${50 + side * (9 + 5 * Math.abs(turn(t)))} 88) rotate(${side * 18})`,
        ellipse(0, 0, 7, 11, linear('#ffe08a #f5a524'), ink(3)),
      ),
    ),
  fire: t =>
    path(
      `M16 34 Q10 ${10 + turn(t) * 3} 28 4 Q28 14 36 12 Q40 -2 54 -4 Q52 8 62 10 Q72 8 74 0 Q90 ${12 - turn(t) * 3} 84 34Z`,
      linear('#fff09a #ff8a1f@0.5 #e0301c'),
      ink(3),
    ),
  rose: () =>
    group(
      'translate(80 70) rotate(14)',
      line('M0 4 V22', 3.4) +
        circle(0, -2, 8, radial('#ff8a9a #d8203a'), ink(2.6)) +
        path('M-4 -3 Q0 -8 4 -3 Q0 2 -4 -3', 'none', stroke('#8c1024', 2)),
    ),
} satisfies Record<string, Part>
export type Extra = keyof typeof EXTRAS

const MOTIONS = {
  none: () => '',
  nod: t => `translate(0 ${(turn(t) * 2.5).toFixed(2)})`,
  bounce: t => `translate(0 ${(-Math.abs(turn(t)) * 7).toFixed(2)})`,
  tilt: t => `rotate(${(turn(t) * 8).toFixed(2)} 50 70)`,
  sway: t => `rotate(${(turn(t) * 12).toFixed(2)} 50 90)`,
  shake: t => `translate(${(turn(t * 2) * 3).toFixed(2)} 0)`,
  grow: t => `translate(50 54) scale(${(1 + turn(t) * 0.06).toFixed(3)}) translate(-50 -54)`,
} satisfies Record<string, Part>
export type Motion = keyof typeof MOTIONS

export const face = (eyes: Eyes, mouth: Mouth, extra: Extra, motion: Motion, skin: string, t: number): Picture =>
  picture(50, 50, () =>
    group(
      'translate(1 3.5) scale(.48)',
      group(
        MOTIONS[motion](t),
        circle(50, 54, 42, INK) +
          circle(50, 53, 38, linear(`${lighter(skin, 0.45)} ${skin}@0.5 ${darker(skin, 0.2)}`)) +
          ellipse(42, 28, 20, 8, '#fff', { opacity: 0.4, transform: 'rotate(-12 42 28)' }),
        EYES[eyes](t),
        MOUTHS[mouth](t),
        EXTRAS[extra](t),
      ),
    ),
  )
