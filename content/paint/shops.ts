import { seeded } from '#core/math/random'
import { coin, gem, object, objects } from './objects'
import {
  blur,
  circle,
  ellipse,
  faded,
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
import { darker, INK, lighter, type Material, type Shades, WOOD } from './theme'
import { letters } from './words'

// Stalls, posters and heaps of money.

const plank = (x: number, y: number, w: number, h: number) =>
  rect(x, y + 6, w, h, 4, '#1a0606', { opacity: 0.3, filter: blur(3) }) +
  rect(x, y, w, h, 4, linear(WOOD.join(' ')), stroke(INK, 3))

const awning = (colour: string) =>
  rect(0, 40, 720, 60, 0, linear('#1a0606/.55 #1a0606/0')) +
  repeat(10, i => {
    const cloth = i % 2 ? '#fff4dc' : colour
    return path(`M${i * 72} -4 V44 a36 30 0 0 0 72 0 V-4Z`, linear(`${darker(cloth, 0.25)} ${cloth}@0.6`), stroke(INK, 3))
  })

/** A market stall, 720 x 380: awning, sign and wares on the left, the keeper on the right. */
export const stall = (
  name: string,
  [light, mid, dark]: Shades,
  wares: readonly (readonly [glyph: string, of: Material])[],
  keeper: () => string = () => '',
): Picture =>
  picture(
    720,
    380,
    () =>
      rect(0, 0, 720, 380, 0, radial(`${light} ${mid}@0.45 ${darker(dark, 0.35)}`, 0.75, 0.6, 0.85)) +
      repeat(12, i => rect(i * 62, 0, 3, 380, 0, INK, { opacity: 0.18 })) +
      circle(555, 235, 170, radial('#fffbd0/.8 #ffe27a/0')) +
      wares.map(([glyph, of], i) => object(glyph, of, 22 + i * 96, 284, 88, { rotate: i % 2 ? 6 : -6 })).join('') +
      keeper() +
      path('M84 40 V96 M300 40 V96', 'none', stroke(INK, 6)) +
      plank(36, 90, 312, 88) +
      letters(name, 192, 154, 56, 'cream') +
      awning(mid),
  )

const STORES = [
  ['barrel', 'wood'],
  ['amphora', 'copper'],
  ['wooden-crate', 'wood'],
  ['swap-bag', 'leather'],
  ['round-potion', 'teal'],
  ['spell-book', 'violet'],
  ['lantern', 'gold'],
] as const satisfies readonly (readonly [glyph: string, of: Material])[]
/** Where the list of goods begins, and how high one row of it is. */
const [GOODS_TOP, GOODS_STEP] = [464, 158]

/** The store room behind a shop's goods: where a list ends, its shelves show. */
export const shelves = (): Picture =>
  fullScreen(
    () =>
      rect(0, 0, 720, 1600, 0, linear('#3a1c12 #74452a@0.2 #74452a@0.8 #3a1c12', 0)) +
      repeat(11, i => rect(i * 68 + 18, 0, 3, 1600, 0, INK, { opacity: 0.35 })) +
      repeat(8, row => {
        const y = GOODS_TOP + row * GOODS_STEP + GOODS_STEP - 14
        const goods = repeat(6, i => {
          const [glyph, of] = STORES[(i * 3 + row * 2) % STORES.length]
          return object(glyph, of, 42 + i * 112, y - 80, 80)
        })
        return rect(0, y + 12, 720, 30, 0, linear('#1a0606/.5 #1a0606/0')) + faded(0.5, goods) + faded(0.8, plank(-8, y, 736, 12))
      }) +
      rect(0, 0, 720, 1600, 0, radial('#2a1008/.1 #2a1008/.55', 0.5, 0.6, 0.7)),
  )

/** Beams and sparks around a point, on a ground that darkens away from it. */
export function radiance(w: number, h: number, x: number, y: number, [light, mid, dark]: Shades): string {
  const random = seeded(w + x)
  const reach = Math.min(Math.max(w, h) * 0.6, 520)
  const beam = path(`M0 0 L${reach} ${-reach / 9} V${reach / 9}Z`, linear('#fff/.34 #fff/0', 0))
  const spark = path('M0 -10 Q1 -1 10 0 Q1 1 0 10 Q-1 1 -10 0 Q-1 -1 0 -10Z', '#fffbd0', { opacity: 0.8 })
  return (
    rect(0, 0, w, h, 0, radial(`${lighter(light, 0.2)} ${mid}@0.35 ${darker(dark, 0.35)}`, x / w, y / h, 0.9)) +
    repeat(12, i => group(`translate(${x} ${y}) rotate(${i * 30 + 8})`, beam)) +
    repeat(Math.round((w * h) / 16_000), () =>
      group(`translate(${random() * w} ${random() * h}) scale(${0.4 + random()})`, spark),
    )
  )
}

/** A poster with round corners whose light is behind its subject on the right. */
export const poster = (w: number, h: number, hue: Shades, front: () => string): Picture =>
  picture(w, h, () => radiance(w, h, w * 0.78, h * 0.45, hue) + front(), { round: 18 })

/** A shop's counter, 560 x 260: a thing for sale stands on y 182, its name is on the front below. */
export const showcase = (): Picture =>
  picture(
    560,
    260,
    () =>
      rect(0, 0, 560, 200, 0, radial('#ffd98a #d98a4a@0.5 #7a3a20', 0.5, 0.55, 0.7)) +
      repeat(12, i => rect(i * 50 - 6, 0, 3, 200, 0, INK, { opacity: 0.16 })) +
      objects(
        62,
        [
          ['round-potion', 'ruby', 16, 22],
          ['spell-book', 'violet', 84, 22],
          ['swap-bag', 'leather', 16, 104],
          ['cut-diamond', 'sky', 84, 104],
          ['crystal-ball', 'violet', 412, 22],
          ['potion-ball', 'leaf', 480, 22],
          ['jeweled-chalice', 'gold', 412, 104],
          ['barrel', 'wood', 480, 104],
        ],
        { ink: 2.4 },
      ) +
      [82, 164].map(y => plank(-8, y, 160, 9) + plank(408, y, 160, 9)).join('') +
      circle(280, 108, 150, radial('#fffbe0/.95 #fff0b0/.5@0.5 #ffe27a/0')) +
      ellipse(280, 184, 104, 14, '#1a0606', { opacity: 0.35, filter: blur(5) }) +
      rect(-6, 186, 572, 90, 0, linear('#b06a35 #7a4220'), stroke(INK, 4)) +
      rect(-6, 186, 572, 14, 0, linear('#ffe0a8 #dd9c58'), stroke(INK, 3)) +
      rect(90, 206, 380, 46, 14, linear('#fff6dc #f6dfb4'), stroke(INK, 3)),
    { round: 16 },
  )

/** A pyramid of `rows` rows whose lowest one stands on y. */
export function heap(x: number, y: number, rows: number, size: number, piece: (x: number, y: number, size: number) => string) {
  const line = (row: number) => {
    const count = row + 1
    const top = y - size - (rows - count) * size * 0.42
    return repeat(count, i =>
      piece(x - size / 2 + (i - row / 2) * size * 0.68, top + ((i * 7 + row * 3) % 4) * size * 0.04, size),
    )
  }
  return (
    ellipse(x, y - size * 0.08, rows * size * 0.44, size * 0.22, '#1a0606', { opacity: 0.35, filter: blur(4) }) +
    repeat(rows, line)
  )
}

export const copperHeap = (x: number, y: number, rows: number, size: number) =>
  heap(x, y, rows, size, (u, v) => coin(u, v, size, 'copper', 'crossed-swords'))

export const gemHeap = (x: number, y: number, rows: number, size: number, of: Material = 'sky') =>
  heap(x, y, rows, size, (u, v) => gem(u, v, size, of))
