import { object } from './objects'
import { radiance } from './shops'
import { blur, circle, ellipse, group, linear, type Picture, path, picture, rect, repeat, stroke } from './svg'
import { darker, GOLD, INK, lighter, MATERIALS, type Material, type Shades } from './theme'
import { letters } from './words'

// Banners, posters and grounds of timed activities. Each is painted in the colours of one material.

const shadesOf = (of: Material): Shades => [MATERIALS[of][0], MATERIALS[of][1], MATERIALS[of][3]]

const PENNANTS = ['#ffd65c', '#ff7a6a', '#7cd6ff', '#fff4dc']

/** A line of pennants that sags across the top. */
const bunting = (w: number) =>
  repeat(Math.ceil(w / 48), i => {
    const along = (i * 48 + 24) / w
    const transform = `translate(${along * w} ${Math.sin(along * Math.PI) * 14 - 8}) rotate(${Math.cos(along * Math.PI) * 6})`
    return group(transform, path('M-21 0 H21 L0 30Z', PENNANTS[i % PENNANTS.length], { ...stroke(INK, 2), opacity: 0.9 }))
  })

/** A round stage whose top is centred on x, y. */
export function dais(x: number, y: number, r: number, of: Material): string {
  const [light, mid, dark] = MATERIALS[of]
  return (
    ellipse(x, y + r * 0.24, r * 1.12, r * 0.24, '#1a0606', { opacity: 0.4, filter: blur(8) }) +
    ellipse(x, y + r * 0.13, r, r * 0.24, dark, stroke(INK, 4)) +
    ellipse(x, y, r, r * 0.24, linear(GOLD.join(' ')), stroke(INK, 4)) +
    ellipse(x, y - 1, r * 0.88, r * 0.19, linear(`${mid} ${light}`))
  )
}

/** The head of a list page, 720 x 340: title on the left, a figure on the right, two emblems (if any) at its feet. */
export const activityBanner = (title: string, of: Material, emblem: string, figure: () => string): Picture =>
  picture(
    720,
    340,
    () =>
      radiance(720, 340, 560, 170, shadesOf(of)) +
      rect(0, 0, 470, 340, 0, linear(`${MATERIALS[of][3]}/.75 ${MATERIALS[of][3]}/0`, 0)) +
      bunting(720) +
      (emblem && object(emblem, 'paper', 296, 264, 52, { rotate: -16 }) + object(emblem, 'gold', 356, 230, 82, { rotate: 12 })) +
      figure() +
      letters(title, 204, 152, 82, 'gold') +
      rect(-4, 326, 728, 16, 0, linear(GOLD.join(' ')), stroke(INK, 3)),
  )

/** A poster whose subject stands on a stage in the middle, with its feet at `feet`. */
export function stagePoster(w: number, h: number, feet: number, of: Material, front: () => string = () => ''): Picture {
  const deep = MATERIALS[of][3]
  const paint = () =>
    radiance(w, h, w / 2, feet - 170, shadesOf(of)) +
    rect(0, feet - 40, w, h - feet + 40, 0, linear(`${deep}/0 ${deep}/.9@0.25 ${darker(deep, 0.4)}`)) +
    circle(w / 2, feet - 180, 205, 'none', { stroke: '#fff6d0', 'stroke-width': 3, 'stroke-dasharray': '3 14', opacity: 0.8 }) +
    dais(w / 2, feet, 190, of) +
    front()
  return picture(w, h, paint, { scale: 1 })
}

/** The poster of a promotion, 680 x 1080. */
export const promotionPoster = (title: string, of: Material, subject: () => string = () => ''): Picture => ({
  ...stagePoster(680, 1080, 540, of, () => subject() + bunting(680) + letters(title, 340, 126, 92, 'gold')),
  round: 18,
})

/** What lies behind a list; it stretches to any size. */
export function listGround(of: Material): Picture {
  const [, , dark, deep] = MATERIALS[of]
  const paint = () => rect(0, 0, 64, 128, 0, linear(`${darker(deep, 0.4)} ${darker(dark, 0.2)}@0.15 ${darker(deep, 0.15)}`))
  return picture(64, 128, paint, { slice: [24, 8, 8, 8] })
}

/** The same for a colour that the panel gives. */
export const tintedGround = picture(64, 128, () => rect(0, 0, 64, 128, 0, linear('#5a5a66 #d8d8dc@0.15 #8c8c98')), {
  slice: [24, 8, 8, 8],
})

/** The band behind the title of a row, 400 x 44. */
export function titleBand(of: Material): Picture {
  const [light, mid, dark, deep] = MATERIALS[of]
  // Paper carries dark text without an outline, so it stays pale.
  const face = of === 'paper' ? `${light} ${mid}` : `${mid} ${dark}`
  const shape = 'M2 16 Q2 2 16 2 H396 L378 22 L396 42 H2Z'
  return picture(
    400,
    44,
    () =>
      path(shape, linear(face), stroke(deep, 2.5)) +
      path('M14 7 H380', 'none', { ...stroke(lighter(mid, 0.6), 2), opacity: 0.6 }),
  )
}
