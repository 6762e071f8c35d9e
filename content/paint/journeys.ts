import { inlay } from './inlay'
import { bush, castle, chance, cloud, pine, tree } from './landscapes'
import { circle, ellipse, fullScreen, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { GOLD, INK, MATERIALS, type Material, type Shades } from './theme'

// The rolling landscape of the adventure trip, and the growth train.

const WIDTH = 1024
const LEAVES: Shades = ['#b5e46a', '#5cb148', '#2f8446']

/** Hills whose two ends meet. */
function hills(y: number, height: number, waves: number, bottom: number, colours: string): string {
  const points = Array.from({ length: 131 }, (_, i) => {
    const turn = ((i - 1) / 128) * 2 * Math.PI * waves
    return `${(i - 1) * 8} ${(y + height * (Math.sin(turn) + 0.35 * Math.sin(2 * turn + 1))).toFixed(1)}`
  })
  return path(`M-8 ${bottom} L${points.join('L')} V${bottom}Z`, linear(colours))
}

export const tripSky = (): Picture =>
  picture(
    WIDTH,
    400,
    () =>
      rect(0, 0, WIDTH, 400, 0, linear('#3f9df0 #7cc8fb@0.35 #d3f2ff@0.7 #fff2cf')) +
      repeat(4, i => cloud(130 + i * 250, 70 + ((i * 53) % 110), 0.7 + (i % 2) * 0.25, 0.9)) +
      hills(258, 38, 3, 400, '#8fbfea #c3e6e6') +
      castle(400, 300, 0.8) +
      hills(312, 16, 2, 400, '#9bd8c8 #b6e5b0'),
    { scale: 1 },
  )

/** Daybreak over the lands of the modes, 720 x 1600. The list begins at 186. */
export const daybreak = (): Picture =>
  fullScreen(() => {
    const by = chance(5)
    const ray = (i: number) =>
      group(`translate(360 190) rotate(${i * 18 - 81})`, path('M0 0 L-16 -420 H16Z', '#fffbe0', { opacity: 0.22 }))
    return (
      rect(0, 0, 720, 300, 0, linear('#3a62d8 #6fa8f4@0.3 #ffd9a0@0.62 #fff3c8')) +
      circle(360, 190, 250, radial('#fffbe0 #ffe9a0/.5@0.4 #ffe9a0/0')) +
      repeat(10, ray) +
      cloud(20, 40, 0.6, 0.9) +
      cloud(610, 34, 0.55, 0.9) +
      cloud(250, 22, 0.4, 0.7) +
      path('M-10 230 L60 132 L104 172 L168 108 L236 190 L300 160 L380 230Z', linear('#8fa8e4 #c9c4e8')) +
      path('M360 230 L430 156 L486 186 L560 116 L622 168 L676 134 L740 230Z', linear('#8fa8e4 #c9c4e8')) +
      castle(38, 186, 0.42) +
      path('M-10 300 V184 Q120 150 260 188 T520 184 T740 170 V300Z', linear('#b5e46a #5cb148')) +
      repeat(8, i => tree(by, (i < 4 ? 14 : 426) + i * 38, 198 + (i % 2) * 8, 0.4, LEAVES)) +
      rect(0, 210, 720, 1400, 0, linear('#5cb148 #2f8446@0.3 #1f5f3c'))
    )
  })

export const tripWoods = (): Picture =>
  picture(WIDTH, 220, () => {
    const by = chance(7)
    return (
      hills(134, 12, 2, 220, '#a5de72 #7cc653') +
      repeat(7, i => pine(60 + i * 148, 152 + (i % 2) * 8, 0.6 + (i % 3) * 0.1, ['#a9dfc0', '#5fae88', '#3d8a72'])) +
      repeat(4, i => tree(by, 130 + i * 256, 178, 0.62 + (i % 2) * 0.14, LEAVES))
    )
  })

export const tripRoad = (): Picture =>
  picture(WIDTH, 120, () => {
    const by = chance(3)
    return (
      hills(26, 3, 6, 120, '#8ed052 #6cba45') +
      repeat(5, i => bush(90 + i * 210, 38, 0.42, LEAVES)) +
      hills(48, 3, 4, 120, '#f6dfa4 #dcae68') +
      repeat(26, i => ellipse(20 + i * 39, by.between(62, 98), by.between(4, 10), 3, '#b98a4e', { opacity: 0.6 })) +
      hills(108, 3, 16, 120, '#6cba45 #4b9c3d')
    )
  })

/** The same land behind the report of a journey, 819 x 397; its lower 297 are seen. */
export const passingHills = (): Picture =>
  picture(
    819,
    397,
    () =>
      rect(0, 0, 819, 24, 0, '#3f9df0') +
      inlay(tripSky(), 0, 20, 0.8) +
      inlay(tripWoods(), 0, 160, 0.8) +
      inlay(tripRoad(), 0, 301, 0.8),
    {
      scale: 1,
    },
  )

const wheel = (x: number, y: number, r: number) =>
  circle(x, y, r, '#3d4a6b', stroke(INK, 3)) +
  circle(x, y, r * 0.62, 'none', stroke('#ffd65c', r * 0.16)) +
  circle(x, y, r * 0.24, '#ffd65c')

/** An open car, 96 x 84. */
export function trainCar(of: Material): Picture {
  const [light, mid, dark] = MATERIALS[of]
  return picture(
    96,
    84,
    () =>
      rect(-2, 50, 100, 7, 0, INK) +
      path('M6 10 H90 L86 62 H10Z', linear(`${mid} ${dark}`), stroke(INK, 3)) +
      rect(3, 3, 90, 13, 5, linear(`${light} ${mid}`), stroke(INK, 3)) +
      wheel(27, 68, 13) +
      wheel(69, 68, 13),
  )
}

/** An engine that heads left, 300 x 220 from x, y. */
export function locomotive(x: number, y: number): string {
  const gold = linear(GOLD.join(' '))
  const line = stroke(INK, 4)
  return group(
    `translate(${x} ${y})`,
    repeat(4, i => circle(72 + i * 30, 14 - i * 13, 15 + i * 4, '#fff', { opacity: 0.9 - i * 0.15 })),
    path('M54 96 L42 40 H98 L86 96Z', linear('#6f83a3 #3d4a6b', 0), line),
    rect(36, 30, 68, 16, 6, gold, line),
    path('M122 92 a21 24 0 0 1 42 0Z', gold, line),
    rect(22, 86, 180, 84, 34, linear('#ff9a76 #ea4a35@0.4 #a32318'), line),
    repeat(2, i => rect(96 + i * 56, 85, 11, 86, 3, gold, stroke(INK, 2.5))),
    rect(188, 44, 100, 128, 8, linear('#4fbcff #1d63c4'), line),
    rect(208, 64, 60, 48, 10, linear('#fffbd0 #ffd65c'), line),
    rect(176, 28, 122, 22, 10, linear('#ff9a76 #a32318'), line),
    circle(24, 124, 17, radial('#fff #ffe25e'), line),
    path('M36 164 L0 206 H52 V164Z', gold, line),
    rect(30, 162, 266, 18, 6, '#3d4a6b', line),
    wheel(84, 194, 23) + wheel(142, 194, 23) + wheel(232, 180, 37),
    path('M84 200 H142 L232 190', 'none', stroke('#e9edf2', 6)),
  )
}

/** Rails across a picture, with their top at y. */
export const rails = (w: number, y: number): string =>
  rect(0, y + 4, w, 24, 0, linear('#b69f78 #6d5637')) +
  repeat(Math.ceil(w / 36), i => rect(i * 36 + 6, y + 5, 20, 12, 2, '#7d4319', stroke(INK, 2))) +
  rect(-4, y, w + 8, 7, 0, linear('#fff #6f83a3'), stroke(INK, 2))
