import { seeded } from '#core/math/random'
import { meadowScene } from './landscapes'
import { starrySky } from './nightSky'
import { object } from './objects'
import { circle, clip, ellipse, fullScreen, group, linear, path, picture, radial, rect, repeat, stroke } from './svg'
import { GOLD, INK, mix, type Shades, WOOD } from './theme'

// The tower below the ground, the rift of the secret realm and the ruins of the material copy.

const STONE: Shades = ['#8b86b8', '#5d588f', '#2c2750']
const SANDSTONE: Shades = ['#f0d49a', '#c79a5e', '#6b4528']
const gilt = () => linear(GOLD.join(' '))

/** A wall of uneven blocks, `course` high each. */
export function masonry(w: number, h: number, seed: number, [light, mid, dark] = STONE, course = 47): string {
  const random = seeded(seed)
  const block = (x: number, y: number) =>
    rect(x + 2, y + 2, course * 2 - 4, course - 4, 7, mix(mid, random() < 0.5 ? light : dark, random() * 0.35)) +
    rect(x + 7, y + 5, course * 2 - 14, 4, 2, light, { opacity: 0.35 })
  const line = (row: number) => repeat(Math.ceil(w / course / 2) + 1, i => block((i * 2 - (row % 2)) * course, row * course))
  return rect(0, 0, w, h, 0, dark) + repeat(Math.ceil(h / course), line)
}

export const torch = (x: number, y: number): string =>
  group(
    `translate(${x} ${y})`,
    circle(0, -14, 95, radial('#ffc866/.6 #ff9a2a/.2@0.5 #ff9a2a/0')),
    path('M-6 8 H6 L3 46 H-3Z', WOOD[1], stroke(INK, 3)),
    path(
      'M0 -44 C6 -28 19 -22 15 -7 Q12 3 0 3 Q-14 3 -15 -9 Q-15 -18 -8 -26 Q-6 -18 -2 -20 Q-5 -32 0 -44Z',
      linear('#ff5a1f #ffb02e'),
    ),
    ellipse(0, -7, 6, 10, '#fff6b8'),
    path('M-15 0 H15 L9 14 H-9Z', gilt(), stroke(INK, 3)),
  )

/** A doorway that stands on `foot`, filled with light of one colour. */
export function archway(x: number, foot: number, w: number, h: number, glow: string, [light, mid, dark] = STONE): string {
  const r = w / 2
  const shape = `M${x - r} ${foot} V${foot - h + r} A${r} ${r} 0 0 1 ${x + r} ${foot - h + r} V${foot}`
  const band = (colour: string, width: number) => ({ stroke: colour, 'stroke-width': width })
  return (
    path(shape, radial(`${glow} ${mix(glow, '#140a28', 0.6)}@0.55 #140a28`, 0.5, 0.8, 0.8)) +
    path(shape, 'none', band(dark, 28)) +
    path(shape, 'none', { ...band(linear(`${mix(light, '#ffffff', 0.3)} ${mid}`), 21), 'stroke-dasharray': '34 4' })
  )
}

const ledge = (y: number, w: number, h: number, [light, mid, dark] = STONE) =>
  rect(0, y, w, h, 0, dark) +
  repeat(Math.ceil(w / 73), i => rect(i * 73 + 1, y + 3, 70, h - 7, 5, linear(`${mix(light, '#ffffff', 0.25)} ${mid}`)))

/** The lift's shaft with its two rails, between x and x + 184. */
const shaft = (x: number, h: number) =>
  rect(x, 0, 184, h, 0, linear('#0c0820 #261d4d@0.5 #0c0820', 0)) +
  repeat(Math.ceil(h / 141.5), i => path(`M${x} ${i * 141.5} l184 141.5 m0 -141.5 l-184 141.5`, 'none', stroke('#3a2c58', 8))) +
  repeat(2, i => rect(x - 8 + i * 184, -4, 16, h + 8, 0, linear(WOOD.join(' '), 0), stroke(INK, 3)))

const chain = (x: number, h: number) =>
  repeat(Math.ceil(h / 20.2), i =>
    i % 2 ? rect(x - 2, i * 20.2 - 3, 4, 26, 2, '#d5dcee') : rect(x - 6, i * 20.2, 12, 20, 6, 'none', stroke('#8f9bbd', 3.5)),
  )
export const liftChain = () => picture(18, 283, () => chain(9, 283))

/** One floor of the tower, 730 x 283: a wall on the left, the shaft, and a lit doorway on the right. */
export const towerRoom = (isVault: boolean) =>
  picture(730, 283, () => {
    const stone = isVault ? SANDSTONE : STONE
    return (
      masonry(730, 283, isVault ? 8 : 3, stone) +
      rect(0, 0, 730, 283, 0, linear('#0c0820/.6 #0c0820/.1@0.4 #0c0820/.25')) +
      archway(594, 252, 196, 216, isVault ? '#ffd65c' : '#a04fe0', stone) +
      torch(38, 92) +
      torch(240, 92) +
      object(isVault ? 'coins-pile' : 'barrel', isVault ? 'gold' : 'wood', 12, 196, 60) +
      ledge(250, 730, 33, stone) +
      shaft(273, 283) +
      chain(365, 283)
    )
  })

/** The open car, 168 x 284, with somebody in it. */
export const liftCar = (rider: () => string) =>
  picture(168, 290, () => {
    const post = (x: number) => rect(x, 60, 10, 206, 3, linear(GOLD.join(' '), 0), stroke(INK, 3))
    return (
      rect(12, 60, 144, 206, 0, radial('#fff0b8 #e8a24a@0.6 #8a4a20', 0.5, 0.3, 0.8)) +
      repeat(4, i => rect(36 + i * 31, 60, 3, 206, 0, '#7a4220', { opacity: 0.35 })) +
      post(6) +
      post(152) +
      clip(rect(0, 60, 168, 210, 0, '#000'), rider()) +
      circle(84, 16, 11, 'none', stroke(INK, 10)) +
      circle(84, 16, 11, 'none', stroke(GOLD[1], 5)) +
      path('M4 62 Q22 24 84 24 Q146 24 164 62Z', linear('#ff9a76 #c8321f'), stroke(INK, 4)) +
      rect(2, 56, 164, 14, 6, gilt(), stroke(INK, 3)) +
      rect(2, 262, 164, 24, 7, gilt(), stroke(INK, 3))
    )
  })

/** The shaft between two bases, 720 x 1600; it goes on into the dark at both ends. */
export const liftShaft = () =>
  fullScreen(
    () =>
      masonry(720, 1600, 5) +
      repeat(5, i => ledge(100 + i * 300, 720, 33)) +
      repeat(10, i => torch(i % 2 ? 580 : 140, 260 + (i >> 1) * 300)) +
      shaft(267, 1600) +
      rect(0, 0, 720, 1600, 0, linear('#07051a/.9 #07051a/0@0.28 #07051a/0@0.6 #07051a/.65@0.72 #07051a/.95')),
  )

/** The masonry of the tower's bars, with a ledge towards the rooms. */
export const towerBar = (h: number, ledgeAt: 'top' | 'bottom') =>
  picture(720, h, () => masonry(720, h, 11, ['#5d588f', '#3d386b', '#1c1838']) + ledge(ledgeAt === 'top' ? 0 : h - 22, 720, 22))

/** The hall in which a floor's guards wait, 552 x 530. */
export const guardHall = (torches = [92, 460]) =>
  picture(
    552,
    530,
    () =>
      masonry(552, 300, 7) +
      rect(0, 0, 552, 300, 0, linear('#0c0820/.65 #0c0820/.1')) +
      archway(276, 290, 200, 206, '#ff7a4a') +
      torches.map(x => torch(x, 130)).join('') +
      rect(0, 290, 552, 240, 0, linear('#3a3366 #6f69a3')) +
      repeat(9, i => path(`M${i * 69} 290 L${276 + (i - 4) * 130} 530`, 'none', stroke('#2c2750', 2))) +
      repeat(4, i => rect(0, 290 + i * i * 14 + i * 26, 552, 2, 0, '#2c2750')) +
      path('M196 290 H356 L420 530 H132Z', linear('#7c1a20 #c8372c'), stroke(GOLD[2], 4)),
  )

/** A rock that floats; its flat top is centred on x, y. */
function floatingRock(x: number, y: number, r: number): string {
  return group(
    `translate(${x} ${y}) scale(${r / 100})`,
    path('M-100 0 L-78 42 L-52 50 L-30 88 L-6 74 L12 108 L44 56 L74 46 L100 0Z', linear('#5a4aa8 #1c1650'), stroke('#140f3c', 2)),
    path('M-52 10 L-30 88 L-18 20Z M30 20 L12 108 L44 56 L58 12Z', '#8f7be0', { opacity: 0.3 }),
    ellipse(0, 0, 100, 24, linear('#8d86e8 #c9c4ff'), stroke('#140f3c', 2)),
    ellipse(0, 0, 80, 17, 'none', { ...stroke('#7ff0ff', 1.6), 'stroke-dasharray': '9 5' }),
  )
}

/** A whirl in a ring like a clock's face above floating rocks, 720 x 1600. The large rock's top lies at 360, 860. */
export const timeRift = () =>
  fullScreen(() => {
    const arm = (i: number) =>
      path('M0 0 C50 -70 170 -50 196 62 C150 -10 70 -20 0 0', i % 2 ? '#d9fbff' : '#e9a8ff', {
        opacity: 0.4,
        transform: `rotate(${i * 45})`,
      })
    const mark = (i: number) => path('M0 -238 l8 14 l-8 14 l-8 -14Z', '#7ff0ff', { transform: `rotate(${i * 30})` })
    const ring = (r: number, colour: string, width: number) => circle(0, 0, r, 'none', stroke(colour, width))
    return (
      starrySky(720, 1600, 21) +
      group(
        'translate(360 600)',
        circle(0, 0, 380, radial('#7fd8ff/.7 #8d55e8/.35@0.6 #8d55e8/0')),
        circle(0, 0, 210, radial('#ffffff #7fe0ff@0.25 #4f5ff0@0.65 #3a1c9a')),
        repeat(8, arm),
        ring(224, '#140f3c', 50) + ring(224, '#3a2f8c', 38) + ring(244, gilt(), 7) + ring(204, gilt(), 7),
        repeat(12, mark),
      ) +
      floatingRock(50, 700, 56) +
      floatingRock(690, 790, 44) +
      floatingRock(90, 1330, 70) +
      object('crystal-growth', 'sky', 14, 630, 76) +
      floatingRock(360, 860, 310)
    )
  })

/** Overgrown gates in the evening light, 720 x 1600. */
export const lostRuins = () =>
  fullScreen(() => {
    const pillar = (x: number, top: number) =>
      rect(x, top, 54, 520 - top, 4, linear(SANDSTONE.join(' '), 0), stroke(INK, 3)) +
      rect(x - 10, top - 18, 74, 24, 5, linear(SANDSTONE.join(' ')), stroke(INK, 3))
    return (
      meadowScene('dusk', 17, 720, 1600, 330) +
      [8, 213, 453, 658].map((x, i) => pillar(x, i % 3 ? 136 : 170)).join('') +
      group('translate(0 470)', masonry(720, 1130, 4, SANDSTONE), ledge(0, 720, 30, SANDSTONE))
    )
  })

/** The doorway of one kind of material, 216 x 250. */
export const materialGate = (glow: string, inside: () => string) =>
  picture(216, 250, () => archway(108, 246, 180, 226, glow, SANDSTONE) + inside())
