import { type AnyColour, blend } from '../../figures/sculpt/colour'
import type { Vec2 } from '../../figures/sculpt/math'
import { css, oval, type Pen, polygon } from '../../paint/canvas'
import { ground } from '../ground'
import { type Shades, shine, stone } from '../nature'
import { type Backdrop, type Chance, HEIGHT, type Plane, planes } from '../plane'

const CRYSTALS: readonly Shades[] = [
  [0x3a78c8, 0x6ad0f4, 0xe0ffff],
  [0x8a48c0, 0xd07af0, 0xffe4ff],
  [0x2a9a98, 0x5ae8c0, 0xe4fff0],
]

/** A cavern full of glowing crystals. */
export default function cave(): Backdrop {
  const backdrop = planes(18)
  const [near, middle, sky] = backdrop
  sky.fill(0, HEIGHT, [
    [0, css(0x241c58)],
    [0.25, css(0x4a3a98)],
    [0.44, css(0x8a7ae0)],
    [1, css(0xa090f0)],
  ])
  sky.at(400, pen => shine(pen, 0, 460, 340, 0xb8f0ff, 0.75))
  sky.along(10, (pen, chance) =>
    crystal(pen, 640, chance(50, 90), chance(120, 260), chance(-0.3, 0.3), [0x5a58c0, 0x8a90e8, 0xc8dcff]),
  )
  hang(sky, 22, 60, 260, 0x3a2e80, 0x5648a8)
  sky.scatter(60, (pen, chance) => shine(pen, 0, chance(150, 600), chance(2, 6), 0xe8fcff, 0.9))
  sky.fill(540, 720, [
    [0, css(0xb8b0f8, 0)],
    [1, css(0xb8b0f8, 0.8)],
  ])

  hang(middle, 30, 90, 380, 0x2c2268, 0x54429c)
  middle.land(middle.ridge(610, 26, 4, 6), 0x6a58b0, 0x8a78c8, 140, 0xb0a4f0)
  for (let i = 0; i < 9; i++)
    middle.at(80 + i * 160, (pen, chance) => {
      const shades = CRYSTALS[i % 3]
      shine(pen, 0, 560, 190, shades[1], 0.42)
      for (const [x, h, lean] of [
        [-44, 0.6, -0.5],
        [46, 0.66, 0.45],
        [-20, 0.9, -0.16],
        [18, 1, 0.12],
        [0, 0.5, 0.02],
      ]) {
        pen.save()
        pen.translate(x, 0)
        crystal(pen, 690, 44 * chance(0.8, 1.2), 250 * h * chance(0.7, 1.1), lean, shades)
        pen.restore()
      }
    })
  middle.haze(480, 700, 0xa898f0, 0.42)
  middle.veil(0x9a90f0, 0.12)

  ground(near, {
    back: 0xa89ce0,
    front: 0x5c4c98,
    light: 0xd0c8ff,
    dark: 0x5848a0,
    path: 0xd4ccf4,
    pathLight: 0xf4f0ff,
    pathDark: 0x9488c8,
    shade: 0x241a58,
    seed: 3,
  })
  for (const [x, y, size, kind] of [
    [60, 704, 0.5, 0],
    [330, 694, 0.36, 1],
    [655, 708, 0.55, 2],
    [90, 1080, 0.9, 1],
    [610, 1190, 1.05, 0],
  ])
    near.at(x, (pen, chance) => {
      shine(pen, 0, y, 130 * size, CRYSTALS[kind][1], 0.5, 0.5)
      for (const [dx, h, lean] of [
        [-26, 0.6, -0.45],
        [24, 0.7, 0.4],
        [0, 1, 0.04],
      ]) {
        pen.save()
        pen.translate(dx * size, 0)
        crystal(pen, y, 34 * size, 120 * size * h * chance(0.85, 1.15), lean, CRYSTALS[kind])
        pen.restore()
      }
    })
  near.scatter(20, (pen, chance) => {
    stone(pen, chance, chance() < 0.4 ? chance(684, 714) : chance(980, 1280), chance(8, 22), [0x2a1e60, 0x7a6cb8, 0xc8c0f4])
  })
  near.scatter(40, (pen, chance) => oval(pen, 0, chance(690, 1260), 2.4, 1.8, css(0xc8fcff, 0.9)))
  return backdrop
}

/** A six-sided point, its left side lit. */
function crystal(pen: Pen, ground: number, w: number, h: number, lean: number, [dark, middle, light]: Shades): void {
  const at = (x: number, up: number): Vec2 => [x * w + Math.sin(lean) * up * h, ground + 6 - Math.cos(lean) * up * h]
  polygon(pen, [at(-0.4, 0), at(-0.5, 0.72), at(-0.05, 1), at(0.5, 0.68), at(0.4, 0)], css(dark))
  polygon(pen, [at(-0.4, 0), at(-0.5, 0.72), at(-0.05, 1), at(0.08, 0.66), at(0.1, 0)], css(middle))
  polygon(pen, [at(-0.32, 0.06), at(-0.4, 0.7), at(-0.05, 1), at(-0.2, 0.68), at(-0.18, 0.06)], css(light, 0.85))
}

/** Stone hanging from above, in two layers. */
function hang(plane: Plane, count: number, from: number, to: number, dark: AnyColour, light: AnyColour): void {
  for (const [part, colour, edge] of [
    [1, blend(dark, light, 0.4), light],
    [0.62, dark, blend(dark, light, 0.6)],
  ] as const) {
    plane.along(count, (pen: Pen, chance: Chance) => {
      const [w, h] = [chance(36, 80), (from + (to - from) * chance(0.1, 1) ** 1.5) * part]
      const side = (to: number) => {
        pen.beginPath()
        pen.moveTo(-w, 0)
        pen.quadraticCurveTo(-w * 0.3, h * 0.3, 0, h)
        pen.quadraticCurveTo(to * 0.3, h * 0.3, to, 0)
        pen.fill()
      }
      pen.fillStyle = css(colour)
      side(w)
      pen.fillStyle = css(edge, 0.5)
      side(-w * 0.35)
    })
  }
}
