import { seeded } from '#core/math/random'
import { starrySky } from './nightSky'
import { blur, circle, ellipse, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { GOLD, INK, type Shades } from './theme'

// The places of talents, resonance and the collection.

export const GILT = '#fff6b8 #ffc63a@0.5 #c26d10'
const bothSides = (half: string) => half + group('translate(720 0) scale(-1 1)', half)

/** A glowing tree under the night sky, 720 x 1600. It is dim, since the talents lie over it. */
export const talentTree = () =>
  picture(
    720,
    1600,
    () => {
      const next = seeded(23)
      const bark = '#2a2470'
      const bough = (d: string, width: number) => path(d, 'none', stroke(bark, width))
      const crown = (colour: string, count: number, radius: number) =>
        repeat(count, () => {
          const [turn, reach] = [next() * 2 * Math.PI, Math.sqrt(next())]
          return circle(
            360 + Math.cos(turn) * reach * 350,
            520 + Math.sin(turn) * reach * 270,
            radius * (0.6 + next() * 0.6),
            colour,
          )
        })
      return (
        starrySky(720, 1600, 9) +
        ellipse(360, 560, 520, 480, radial('#5fe8e0/.5 #5fb8ff/.2@0.6 #5fb8ff/0')) +
        crown('#1f4690', 70, 84) +
        bothSides(
          path('M362 420 Q318 760 300 1000 Q290 1240 150 1330 Q90 1368 10 1380 L362 1420Z', bark) +
            bough('M330 980 Q220 880 150 720 Q120 650 50 610', 34) +
            bough('M345 760 Q260 660 230 520 Q215 450 160 390', 24) +
            bough('M160 740 Q170 640 130 540', 14) +
            path('M322 900 Q312 1200 210 1320', 'none', { ...stroke('#6fe0ff', 4), opacity: 0.3 }),
        ) +
        crown('#23549c', 60, 62) +
        crown('#2b6cae', 40, 36) +
        ellipse(360, 1560, 700, 240, '#1a1a56') +
        ellipse(360, 1290, 250, 60, '#7fe8ff', { opacity: 0.35, filter: blur(26) }) +
        repeat(46, () => circle(next() * 720, 240 + next() * 1100, 7 + next() * 9, radial('#fffbd0 #ffe27a/.5@0.3 #ffe27a/0')))
      )
    },
    { scale: 1 },
  )

/** Two sets of rings that spread from two points and meet between them. */
export const resonanceWaves = (left: number, right: number, y: number): string =>
  repeat(2, side => {
    const [x, colour] = side ? [right, '#7fe0ff'] : [left, '#ffc86a']
    return (
      circle(x, y, 150, radial(`${colour}/.6 ${colour}/0`)) +
      repeat(4, i => circle(x, y, 92 + i * 26, 'none', { ...stroke(colour, 4 - i * 0.7), opacity: 0.55 - i * 0.12 }))
    )
  })

/** A velvet curtain between gathered drapes, 720 x 1600. */
export const curtain = ([light, mid, dark]: Shades) =>
  picture(
    720,
    1600,
    () =>
      repeat(12, i => rect(i * 60, 0, 61, 1600, 0, linear(`${dark} ${mid}@0.5 ${dark}`, 0))) +
      rect(0, 0, 720, 1600, 0, radial(`${light}/.4 #1a0606/.15@0.55 #1a0606/.7`, 0.5, 0.35, 0.8)) +
      bothSides(
        repeat(3, i => {
          const top = 150 - i * 44
          const drape = `M-6 0 H${top} Q${top} 480 ${40 - i * 12} 720 Q${70 - i * 22} 1100 ${64 - i * 20} 1600 H-6Z`
          return path(drape, linear(`${dark} ${mid}@0.6 ${light}`, 0), stroke(dark, 3))
        }) + rect(-10, 706, 60, 20, 10, linear(GILT), stroke(INK, 3)),
      ),
    { scale: 1 },
  )

/** An arched niche in which a treasure stands. */
export const niche = (w: number, h: number, [light, mid, dark]: Shades, rim = GILT) => {
  const arch = (inset: number) =>
    `M${inset} ${h - inset} V${w * 0.42} Q${inset} ${inset} ${w / 2} ${inset} Q${w - inset} ${inset} ${w - inset} ${w * 0.42} V${h - inset}Z`
  return picture(
    w,
    h,
    () =>
      path(arch(4), linear(rim), stroke(INK, 5)) +
      path(arch(12), radial(`${light} ${mid}@0.5 ${dark}`, 0.5, 0.5, 0.7), stroke(INK, 2)) +
      ellipse(w / 2, h - 26, w * 0.3, 8, '#1a0606', { opacity: 0.3 }),
  )
}

/** The cushion below a large treasure; its top has its middle at x, y. */
export const treasureStand = (x: number, y: number, [light, mid, dark]: Shades): string =>
  path(
    `M${x - 66} ${y + 8} L${x - 78} ${y + 40} Q${x} ${y + 62} ${x + 78} ${y + 40} L${x + 66} ${y + 8}Z`,
    linear(GILT, 0),
    stroke(INK, 4),
  ) +
  ellipse(x, y + 4, 84, 24, radial(`${light} ${mid}@0.5 ${dark}`, 0.5, 0.3, 0.7), stroke(INK, 4)) +
  ellipse(x, y + 2, 70, 16, 'none', { ...stroke(GOLD[0], 2), 'stroke-dasharray': '6 6' })
