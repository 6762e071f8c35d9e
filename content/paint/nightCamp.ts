import { chance, pine } from './landscapes'
import { blur, circle, ellipse, faded, group, linear, linearAcross, path, picture, radial, rect, repeat, stroke } from './svg'
import type { Shades } from './theme'

// What lies beside the game on broad screens: the expedition's camp at night. It is dark and low in contrast, so that it stays
// quiet beside an open dialog. The game stands where the picture's right edge meets its left one, and on very broad screens it
// repeats: whatever crosses an edge goes on at the other.

const WIDTH = 2304
const HEIGHT = 1280
const GROUND = 1010

type Chance = ReturnType<typeof chance>

/** Paints at x, and again at the other edge where it would be cut. */
const around = (x: number, reach: number, paint: (x: number) => string) =>
  paint(x) + (x < reach ? paint(x + WIDTH) : '') + (x > WIDTH - reach ? paint(x - WIDTH) : '')

/** Height of a ridge that ends as it begins. */
function ridge(by: Chance, y: number, height: number, waves: number): (x: number) => number {
  const parts = [1, 2, 3.5].map(share => ({
    turns: Math.round(waves * share),
    height: height / share,
    start: by.between(0, 6.28),
  }))
  return x => parts.reduce((at, part) => at + part.height * Math.sin((x / WIDTH) * 2 * Math.PI * part.turns + part.start), y)
}

function land(top: (x: number) => number, fill: string): string {
  const line = repeat(WIDTH / 12 + 1, i => `L${i * 12} ${top(i * 12).toFixed(1)}`)
  return path(`M0 ${HEIGHT}${line}L${WIDTH} ${HEIGHT}Z`, fill)
}

/** A row of pines, the smaller the farther. */
const woods = (by: Chance, count: number, top: (x: number) => number, size: number, shades: Shades) =>
  repeat(count, i => {
    const at = ((i + by.between(-0.4, 0.4)) * WIDTH) / count
    const scale = size * by.between(0.7, 1.25)
    return around(((at % WIDTH) + WIDTH) % WIDTH, 60, x => pine(x, top(x % WIDTH) + 8 * size, scale, shades, shades[2]))
  })

const light = (x: number, y: number, r: number, strength: number) =>
  circle(x, y, r, radial(`#ffb560/${strength} #e07a38/${strength * 0.35}@0.35 #c05a30/0`))

function castle(x: number, y: number): string {
  const wall = linear('#27336f #161e4a')
  const roof = linear('#1f2860 #121940')
  const tower = (at: number, height: number, half: number) =>
    rect(at - half, -height, 2 * half, height + 20, 2, wall) +
    path(`M${at - half - 6} ${-height + 2}L${at} ${-height - half * 3}L${at + half + 6} ${-height + 2}Z`, roof) +
    rect(at - 3, -height + 20, 6, 11, 3, '#e8a85a', { opacity: 0.6 })
  return group(
    `translate(${x} ${y}) scale(1.15)`,
    tower(-96, 120, 17),
    tower(96, 132, 17),
    tower(-36, 196, 19),
    tower(42, 172, 17),
    rect(-100, -84, 200, 110, 2, wall),
    repeat(9, i => rect(-100 + i * 23.5, -94, 12, 14, 1, '#27336f')),
    tower(4, 142, 26),
    path('M-14 26V-26Q4 -54 22 -26V26Z', '#0e1434'),
    light(4, -20, 60, 0.16),
  )
}

/** Lit from within. */
const tent = (x: number, y: number, scale: number, side: number) =>
  group(
    `translate(${x} ${y}) scale(${scale * side} ${scale})`,
    ellipse(0, 4, 120, 12, '#04081a', { opacity: 0.6 }),
    path('M-104 4Q-40 -40 -6 -132L10 -132Q60 -50 112 4Z', linear('#33396b #1f2650@0.6 #151b3e')),
    path('M-104 4Q-40 -40 -6 -132Q-2 -60 -22 4Z', linear('#4a3f62 #5a4054@0.6 #3a2c48')),
    path('M-66 4Q-24 -36 -6 -100Q-10 -40 -34 4Z', linear('#a8683f/.5 #d98d48/.7')),
    path('M2 -132V-158M2 -156L30 -149L2 -141Z', '#5a3048', stroke('#3a2444', 3)),
  )

const fire = (x: number, y: number) =>
  light(x, y - 20, 210, 0.3) +
  ellipse(x, y + 4, 44, 8, '#04081a', { opacity: 0.7 }) +
  path(`M${x - 30} ${y + 6}L${x + 28} ${y - 8}M${x + 30} ${y + 6}L${x - 28} ${y - 8}`, 'none', stroke('#3a2434', 9)) +
  path(
    `M${x - 19} ${y - 6}Q${x - 26} ${y - 28} ${x - 6} ${y - 50}Q${x - 4} ${y - 36} ${x + 6} ${y - 40}Q${x + 24} ${y - 22} ${x + 16} ${y - 6}Z`,
    linear('#c4683a #e8a050'),
    { opacity: 0.85 },
  ) +
  path(`M${x - 9} ${y - 6}Q${x - 12} ${y - 18} ${x} ${y - 30}Q${x + 12} ${y - 16} ${x + 8} ${y - 6}Z`, '#f4cf86', {
    opacity: 0.85,
  })

export const nightCamp = picture(
  WIDTH,
  HEIGHT,
  () => {
    const by = chance(17)
    const far = ridge(by, 770, 44, 3)
    const middle = ridge(by, 850, 30, 4)
    const near = ridge(by, 930, 18, 3)
    const meadow = ridge(by, GROUND, 9, 2)
    const front = ridge(by, 1190, 14, 3)
    const cloud = (x: number, y: number, w: number) =>
      around(x, w, at => ellipse(at, y, w, w * 0.07, '#3a478c', { opacity: 0.28, filter: blur(14) }))
    return (
      rect(0, 0, WIDTH, HEIGHT, 0, linearAcross('#070b22 #0c1233@0.3 #172050@0.52 #2a2f68@0.62', 0, 0, 0, HEIGHT)) +
      repeat(230, () => {
        const y = by.between(0, 1) ** 1.5 * 700
        return circle(by.between(0, WIDTH), y, by.between(0.8, 2.1), '#c8d4ff', { opacity: by.between(0.12, 0.5) })
      }) +
      circle(560, 270, 260, radial('#7f93e0/.22 #5a6cc0/.08@0.4 #5a6cc0/0')) +
      circle(560, 270, 58, radial('#7480bc #606eac@0.7 #4f5c9a', 0.4, 0.35, 0.7)) +
      faded(0.35, circle(542, 256, 11, '#4c5a9c') + circle(580, 288, 15, '#4c5a9c') + circle(574, 246, 6, '#4c5a9c')) +
      cloud(640, 306, 190) +
      cloud(230, 420, 210) +
      cloud(1180, 210, 260) +
      cloud(1720, 360, 230) +
      cloud(2130, 190, 180) +
      land(far, linearAcross('#242c66 #1b2355', 0, 700, 0, 900)) +
      castle(1860, far(1860) + 12) +
      land(middle, linearAcross('#1a2352 #141c45', 0, 800, 0, 980)) +
      woods(by, 64, middle, 0.5, ['#1f2b5c', '#18224e', '#121a40']) +
      land(near, linearAcross('#131d45 #0f173a', 0, 900, 0, 1050)) +
      woods(by, 40, near, 0.85, ['#17244c', '#111b40', '#0c1432']) +
      land(meadow, linearAcross('#14264a #0e1a3a@0.4 #080e24', 0, 990, 0, HEIGHT)) +
      tent(330, 1086, 1, 1) +
      tent(672, 1072, 0.86, -1) +
      fire(505, 1118) +
      tent(1690, 1080, 0.9, 1) +
      light(1660, 1050, 120, 0.14) +
      [
        [60, 2.5],
        [160, 1.7],
        [930, 2.1],
        [1090, 2.8],
        [1230, 2],
        [1440, 2.3],
        [2060, 1.6],
        [2150, 2.3],
        [2255, 2.9],
      ]
        .map(([at, size]) => around(at, 160, x => pine(x, 1222, size, ['#0e1838', '#0a122c', '#070c20'], '#070c20')))
        .join('') +
      land(front, linearAcross('#0a1230 #060a1e', 0, 1170, 0, HEIGHT)) +
      rect(0, 0, WIDTH, HEIGHT, 0, linearAcross('#050818/.4 #050818/.16@0.25 #050818/.16@0.8 #050818/.5', 0, 0, 0, HEIGHT))
    )
  },
  { scale: 1 },
)
