import { seeded } from '#core/math/random'
import { object } from './objects'
import { blur, circle, clip, ellipse, faded, fullScreen, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { INK } from './theme'

const BRASS = '#fff6b8 #ffc63a@0.5 #c26d10'
const ZODIAC = 'aries taurus gemini cancer leo virgo libra scorpio sagittarius capricorn aquarius pisces'.split(' ')

const sparkle = (x: number, y: number, r: number) =>
  path(
    `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}`,
    '#fff8d0',
  )

export function starrySky(w: number, h: number, seed: number): string {
  const random = seeded(seed)
  return (
    rect(0, 0, w, h, 0, linear('#12154a #2c2a88@0.55 #5b3aa8')) +
    ellipse(w * 0.15, h * 0.3, w * 0.5, h * 0.3, radial('#c05ae0/.4 #c05ae0/0')) +
    ellipse(w * 0.9, h * 0.55, w * 0.5, h * 0.3, radial('#3fb4ff/.38 #3fb4ff/0')) +
    repeat((w * h) / 3600, () =>
      circle(random() * w, random() * h, 0.7 + random() * 1.5, '#fff', { opacity: 0.3 + random() * 0.6 }),
    ) +
    repeat((w * h) / 36000, () => sparkle(random() * w, random() * h, 5 + random() * 7))
  )
}

/** A piece of the night sky in a golden edge, with something painted in front. */
export const nightPlate = (w: number, h: number, seed = 3, front: () => string = () => '') =>
  picture(
    w,
    h,
    () =>
      rect(0, 0, w, h, 20, INK) +
      clip(rect(4, 4, w - 8, h - 8, 16, '#000'), starrySky(w, h, seed), front()) +
      rect(4.5, 4.5, w - 9, h - 9, 16, 'none', { stroke: linear(BRASS), 'stroke-width': 4 }),
    { scale: 1 },
  )

/** The twelve signs in a ring of brass. */
export function zodiacWheel(x: number, y: number, r: number): string {
  const ring = (radius: number, width: number) => circle(x, y, radius, 'none', { stroke: linear(BRASS), 'stroke-width': width })
  const at = (turn: number, radius: number) => [
    x + radius * Math.sin((turn * Math.PI) / 6),
    y - radius * Math.cos((turn * Math.PI) / 6),
  ]
  const size = r * 0.17
  return (
    circle(x, y, r * 1.2, radial('#9fb4ff/.55 #7f7bff/.3@0.7 #7f7bff/0')) +
    circle(x, y, r * 0.87, 'none', { stroke: '#161a58', 'stroke-width': r * 0.26, opacity: 0.85 }) +
    faded(
      0.45,
      repeat(12, i => path(`M${at(i, r * 0.74)}L${at(i + 4, r * 0.74)}`, 'none', stroke('#cfdcff', 1.5))),
    ) +
    repeat(12, i => path(`M${at(i + 0.5, r * 0.74)}L${at(i + 0.5, r)}`, 'none', stroke('#e8b24a', r / 110))) +
    ring(r, r / 34) +
    ring(r * 0.74, r / 60) +
    repeat(12, i => {
      const [left, top] = at(i, r * 0.87)
      return object(ZODIAC[i], 'gold', left - size / 2, top - size / 2, size, { ink: 1.5 })
    })
  )
}

/** An altar above the clouds under the zodiac, 720 x 1600. The summoner stands at (375, 1053). */
export const observatory = () =>
  fullScreen(() => {
    const random = seeded(11)
    const step = (y: number, rx: number, top: string) =>
      ellipse(370, y + 26, rx + 3, rx * 0.22 + 3, '#1a1446') +
      ellipse(370, y + 22, rx, rx * 0.22, linear('#2c2678 #5a50b8@0.5 #2c2678', 0)) +
      ellipse(370, y, rx, rx * 0.22, radial(top), { stroke: linear(BRASS), 'stroke-width': 5 })
    const clouds = (y: number, colour: string) =>
      repeat(9, i => circle(i * 92, y + random() * 50, 60 + random() * 30, colour)) + rect(0, y + 40, 720, 600, 0, colour)
    return (
      starrySky(720, 1600, 5) +
      zodiacWheel(370, 760, 318) +
      clouds(1080, '#7a62c8') +
      clouds(1160, '#54429f') +
      step(1100, 290, '#6a66d0 #403a9a') +
      step(1053, 210, '#e4ecff #8f9cf5@0.5 #5558c8') +
      ellipse(370, 1053, 150, 32, 'none', stroke('#fff3b0', 2)) +
      ellipse(370, 930, 150, 150, '#cfd8ff', { opacity: 0.3, filter: blur(36) }) +
      rect(0, 1180, 720, 420, 0, linear('#1a1446/0 #1a1446/.9'))
    )
  })
