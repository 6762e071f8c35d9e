import { blend } from '../../figures/sculpt/colour'
import { box, css, disc, oval, upright } from '../../paint/canvas'
import { arch, banner, battlements, brazier, bricks } from '../buildings'
import { ground } from '../ground'
import { stone } from '../nature'
import { type Backdrop, planes } from '../plane'
import { paintSky } from '../sky'

const CROWD = [0xd8606a, 0x5a88d0, 0xe8b050, 0x6ab070, 0xb07ac8, 0xf0e0c8]
const SKINS = [0xf0c8a0, 0xd8a078, 0x9a6848]

/** Stands full of people round a sandy field. */
export default function arena(): Backdrop {
  const backdrop = planes(15)
  const [near, middle, sky] = backdrop
  paintSky(sky, {
    colours: [
      [0, 0x3f8fe0],
      [0.24, 0x8ccaf4],
      [0.42, 0xfff2d8],
    ],
    glow: [360, 300, 340, 0xfffbe8, 0.9],
    clouds: [
      [110, 150, 60],
      [430, 100, 48],
      [640, 210, 56],
    ],
    cloud: [0xc8e0f4, 0xffffff],
  })

  // Upper arcade, three rows of seats, the wall of the field.
  middle.fill(330, 730, [
    [0, css(0xe8cca8)],
    [1, css(0xc89c80)],
  ])
  bricks(middle, 330, 450, 0xf4dcc0, 0xc8a488)
  battlements(middle, 330, 0xe0c0a0, 0xfff0d8)
  for (let x = 48; x < middle.width; x += 96)
    middle.at(x, pen => {
      arch(pen, 386, 58, 60, css(0xa8806c))
      arch(
        pen,
        389,
        48,
        57,
        upright(pen, 360, 450, [
          [0, css(0x6a4a60)],
          [1, css(0x9a6a68)],
        ]),
      )
    })
  for (let row = 0; row < 4; row++) {
    const y = 462 + row * 40
    middle.pen.fillStyle = css(blend(0xa87c74, 0xd0a48c, row / 3))
    middle.pen.fillRect(0, y, middle.width, 40)
    const size = 9 + row * 1.6
    middle.along(Math.round(1440 / (size * 2.7)), (pen, chance) => {
      const lift = chance(-3, 3)
      const shirt = CROWD[Math.floor(chance(CROWD.length))]
      oval(pen, 0, y + 30 + lift, size * 1.1, size * 1.15, css(shirt))
      disc(pen, 0, y + 14 + lift, size * 0.78, css(SKINS[Math.floor(chance(3))]))
      oval(pen, 0, y + 9 + lift, size * 0.8, size * 0.52, css(blend(shirt, 0x3a2030, 0.7)))
      if (chance() < 0.22) {
        pen.fillStyle = css(0x8a5a40)
        pen.fillRect(size, y - 16 + lift, 2.5, 40)
        box(pen, size, y - 18 + lift, 20, 13, 2, css(CROWD[Math.floor(chance(CROWD.length))]))
      }
    })
    middle.pen.fillStyle = css(0xf4dcc0)
    middle.pen.fillRect(0, y + 36, middle.width, 5)
  }
  middle.fill(622, 730, [
    [0, css(0xd8b494)],
    [1, css(0xb88c78)],
  ])
  bricks(middle, 630, 700, 0xf0d4b8, 0xb08878)
  middle.pen.fillStyle = css(0xfff0d8)
  middle.pen.fillRect(0, 618, middle.width, 8)
  for (let i = 0; i < 8; i++)
    middle.at(90 + i * 180, pen => banner(pen, 344, [0xc8404c, 0x3f6ac0, 0xe09a30, 0x6a4ab0][i % 4], 0xffe6a0, 0.8))
  middle.haze(330, 700, 0xfff0d0, 0.34)
  middle.veil(0xf4e4d4, 0.16)

  ground(near, {
    back: 0xf4dcae,
    front: 0xc8945c,
    light: 0xfff0c8,
    dark: 0xb8885c,
    path: 0xfcecc8,
    pathLight: 0xfffae4,
    pathDark: 0xd4ac78,
    shade: 0x5c3448,
    seed: 8,
  })
  // A painted ring, as far as the plane reaches.
  for (const y of [742, 952]) {
    near.pen.fillStyle = css(0xffffff, 0.35)
    near.pen.fillRect(0, y, near.width, y > 900 ? 9 : 5)
  }
  for (const x of [70, 250, 430, 610]) near.at(x, pen => brazier(pen, 592, 0xb88c78, 0xf4dcc0))
  near.scatter(16, (pen, chance) => {
    stone(pen, chance, chance() < 0.4 ? chance(690, 715) : chance(985, 1260), chance(6, 15), [0x6a4038, 0xc8a488, 0xfff0d4])
  })
  return backdrop
}
