import { blend } from '../../figures/sculpt/colour'
import { clamp, type Vec2 } from '../../figures/sculpt/math'
import { css, oval, polygon, upright } from '../../paint/canvas'
import { banner, battlements, brazier, bricks, litWindow, slabs, tower } from '../buildings'
import { sink } from '../ground'
import { type Backdrop, HEIGHT, type Plane, planes } from '../plane'
import { paintSky } from '../sky'

const WALL = 470
const CARPET = [756, 938] as const

/** A courtyard at dusk. */
export default function castle(): Backdrop {
  const backdrop = planes(12)
  const [near, middle, sky] = backdrop
  paintSky(sky, {
    colours: [
      [0, 0x4a4a9c],
      [0.2, 0x8a68b8],
      [0.36, 0xf09a94],
      [0.47, 0xffd9a0],
    ],
    glow: [250, 520, 330, 0xfff0c0, 0.85],
    clouds: [
      [90, 210, 64],
      [420, 150, 54],
      [610, 330, 62],
      [250, 380, 40],
    ],
    cloud: [0xb884b4, 0xf6b0a4],
  })
  sky.land(sky.ridge(585, 26, 5, 4), 0xc08ab0, 0xf6c6a0, 150)
  for (const [x, w, h] of [
    [470, 52, 250],
    [530, 40, 180],
    [412, 40, 190],
    [590, 34, 130],
    [355, 30, 120],
  ])
    sky.at(x, pen => tower(pen, 640, w, h, { wall: 0xa67aae, light: 0xe0a8a8, roof: 0x7a5aa0, windows: 0xffe8a8 }))
  sky.fill(560, 720, [
    [0, css(0xffdcae, 0)],
    [1, css(0xffdcae, 0.85)],
  ])

  middle.fill(WALL, 730, [
    [0, css(0x9a86b4)],
    [1, css(0xb79aae)],
  ])
  bricks(middle, WALL, 710, 0xb8a2c4, 0x84729e)
  battlements(middle, WALL, 0xa08cb8, 0xd8bcc8)
  middle.pen.fillStyle = css(0x746290)
  middle.pen.fillRect(0, WALL + 6, middle.width, 6)
  for (let i = 0; i < 6; i++) {
    middle.at(120 + i * 240, pen => litWindow(pen, WALL + 86, 0x5c4a7c))
    middle.at(240 + i * 240, pen => banner(pen, WALL + 22, i % 2 ? 0xd8485a : 0x4a68c8))
  }
  for (const x of [0, 480, 960])
    middle.at(x, pen => tower(pen, 720, 118, 400, { wall: 0x8f7cae, light: 0xc8aac0, roof: 0x5a4a94 }))
  middle.haze(460, 700, 0xffcfae, 0.5)
  middle.veil(0xe8b4c4, 0.14)

  near.fill(664, HEIGHT, [[0, css(0xb4a0b4)]])
  slabs(
    near,
    [664, 684, 708, 738, 774, 818, 870, 932, 1006, 1094, 1198, 1320, 1440],
    [12, 12, 10, 10, 9, 9, 8, 8, 6, 6, 5, 5],
    (y, t) => blend(blend(0xcdb8c0, 0xa894b0, t), 0x6a5a90, clamp((y - 900) / 600) * 0.7),
  )
  carpet(near)
  sink(near, 0x3a2a68)
  balustrade(near)
  for (const x of [60, 420]) near.at(x, pen => brazier(pen, 570, 0x9a86ac, 0xd8c0c8))
  return backdrop
}

function carpet(plane: Plane): void {
  const { pen, width } = plane
  const [top, end] = CARPET
  const band = (y: number, h: number, colour: string | ReturnType<typeof upright>) => {
    pen.fillStyle = colour
    pen.fillRect(0, y, width, h)
  }
  band(end, 9, css(0x3a2850, 0.3))
  band(
    top,
    end - top,
    upright(pen, top, end, [
      [0, css(0xc4485a)],
      [1, css(0xa8344e)],
    ]),
  )
  band(top + 6, 6, css(0xf0bc58))
  band(end - 15, 8, css(0xf0bc58))
  band(top + 6, 2, css(0xffe6a0, 0.7))
  band(end - 15, 2, css(0xffe6a0, 0.7))
  for (let x = 30; x < width; x += 60)
    plane.at(x, pen => {
      for (const [y, size] of [
        [top + 26, 7],
        [end - 32, 11],
      ]) {
        const diamond: Vec2[] = [
          [-size * 1.2, y],
          [0, y - size * 0.6],
          [size * 1.2, y],
          [0, y + size * 0.6],
        ]
        polygon(pen, diamond, css(0xf0bc58, 0.75))
      }
    })
  plane.scatter(260, (pen, chance) => {
    const colour = css(chance() < 0.5 ? 0xe87880 : 0x8a2444, chance(0.08, 0.2))
    oval(pen, 0, chance(top + 16, end - 20), chance(8, 30), chance(1, 3), colour)
  })
}

function balustrade(plane: Plane): void {
  const { pen, width } = plane
  const beam = (y: number, h: number, colour: number) => {
    pen.fillStyle = css(colour)
    pen.fillRect(0, y, width, h)
  }
  beam(650, 18, 0x8a76a4)
  beam(650, 5, 0xe6cccc)
  for (let x = 20; x < width; x += 40)
    plane.at(x, pen => {
      oval(pen, 0, 630, 9, 17, css(0xb8a2bc))
      oval(pen, -3, 628, 3, 12, css(0xe8d0d0, 0.8))
    })
  beam(602, 13, 0xa890b0)
  beam(602, 4, 0xf0d8d4)
}
