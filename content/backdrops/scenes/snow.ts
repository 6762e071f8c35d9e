import { aside, box, css, disc, line, oval, type Pen } from '../../paint/canvas'
import { ground } from '../ground'
import { peak, pine, shine, stone } from '../nature'
import { type Backdrop, planes } from '../plane'
import { paintSky } from '../sky'

export default function snow(): Backdrop {
  const backdrop = planes(14)
  const [near, middle, sky] = backdrop
  paintSky(sky, {
    colours: [
      [0, 0x3f6fc0],
      [0.2, 0x7fb0e4],
      [0.42, 0xe6e6f8],
      [0.5, 0xffeef0],
    ],
    glow: [180, 420, 300, 0xfff0e4, 0.8],
    clouds: [
      [560, 160, 62],
      [260, 240, 50],
    ],
    cloud: [0xb8cef0, 0xf4f8ff],
  })
  for (const [x, w, h] of [
    [130, 190, 270],
    [480, 230, 330],
    [330, 160, 200],
    [650, 170, 230],
  ])
    sky.at(x, pen => peak(pen, 640, w, h, [0x8fa8d8, 0xb9cdf0, 0xffffff]))
  sky.fill(500, 720, [
    [0, css(0xfbeef6, 0)],
    [1, css(0xfbf0f6, 0.92)],
  ])

  middle.along(30, (pen, chance) => pine(pen, chance(655, 675), chance(120, 200), 0x86a8cc, 0xa8c6e0, 0xeaf2ff))
  middle.haze(500, 700, 0xf2ecf8, 0.5)
  middle.land(middle.ridge(652, 14, 7, 5), 0xf4f8ff, 0xd4e2f8, 120)
  for (const [x, h] of [
    [60, 330],
    [210, 250],
    [820, 340],
    [690, 270],
    [1010, 260],
    [1130, 350],
    [1390, 290],
  ])
    middle.at(x, pen => pine(pen, 700, h, 0x2f6a86, 0x4f94a4, 0xffffff))
  middle.at(440, pen => hut(pen, 698, 1.12))
  middle.at(1270, pen => hut(pen, 696, 0.86))
  middle.haze(540, 700, 0xf4f0fa, 0.3)

  ground(near, {
    back: 0xf6faff,
    front: 0xb4cdf0,
    light: 0xffffff,
    dark: 0xa8c4ec,
    path: 0xdfe6f6,
    pathLight: 0xffffff,
    pathDark: 0xaebfe2,
    shade: 0x40589c,
    seed: 6,
  })
  near.along(14, (pen, chance) => {
    const [size, y] = [chance(26, 56), chance(668, 684)]
    oval(pen, 0, y, size * 1.5, size * 0.42, css(0xc4d8f6))
    oval(pen, -size * 0.12, y - size * 0.07, size * 1.3, size * 0.34, css(0xffffff))
  })
  for (const [x, y, size] of [
    [80, 724, 14],
    [600, 712, 18],
    [330, 975, 14],
    [70, 1020, 26],
    [480, 1070, 20],
  ])
    near.at(x, (pen, chance) => {
      stone(pen, chance, y, size, [0x40589c, 0x8a9cc0, 0xc4d4ee])
      oval(pen, -size * 0.1, y - size * 0.72, size * 0.82, size * 0.3, css(0xffffff))
    })
  near.scatter(12, (pen, chance) => {
    const [y, size] = [chance(975, 1330), chance(60, 130)]
    oval(pen, 0, y + 5, size, size * 0.16, css(0x8faede, 0.45))
    oval(pen, -4, y, size * 0.94, size * 0.13, css(0xffffff, 0.75))
  })
  near.at(40, pen => pine(pen, 1330, 240, 0x24507c, 0x3f7a9c, 0xdfeaff))
  near.at(690, pen => pine(pen, 1350, 280, 0x24507c, 0x3f7a9c, 0xdfeaff))
  near.scatter(60, (pen, chance) => disc(pen, 0, chance(700, 1300), 2, css(0xffffff)))
  return backdrop
}

function hut(pen: Pen, ground: number, size: number): void {
  aside(pen, () => {
    pen.translate(0, ground)
    pen.scale(size, size)
    pen.fillStyle = css(0x8a5a50)
    pen.fillRect(-74, -92, 148, 96)
    for (let i = 0; i < 6; i++) box(pen, -78, -92 + i * 16, 156, 14, 6, css(i % 2 ? 0xa87060 : 0x94604f))
    box(pen, -20, -56, 34, 60, 4, css(0x5a3a48))
    shine(pen, 46, -54, 90, 0xffc860, 0.6)
    box(pen, 30, -70, 32, 30, 4, css(0xffe08a))
    pen.strokeStyle = css(0x6a4048)
    pen.lineWidth = 5
    pen.strokeRect(30, -70, 32, 30)
    line(
      pen,
      [
        [46, -68],
        [46, -42],
      ],
      5,
      css(0x6a4048),
    )
    pen.fillStyle = css(0x8a6a70)
    pen.fillRect(28, -190, 24, 50)
    pen.beginPath()
    pen.moveTo(-108, -84)
    pen.quadraticCurveTo(-50, -120, 0, -176)
    pen.quadraticCurveTo(50, -120, 108, -84)
    for (const [x, y, toX, toY] of [
      [80, -68, 52, -84],
      [20, -70, 0, -86],
      [-30, -68, -56, -84],
      [-84, -70, -108, -84],
    ])
      pen.quadraticCurveTo(x, y, toX, toY)
    pen.fillStyle = css(0xb8cdf0)
    pen.fill()
    pen.beginPath()
    pen.moveTo(-108, -88)
    pen.quadraticCurveTo(-50, -124, 0, -182)
    pen.quadraticCurveTo(24, -146, 40, -132)
    pen.quadraticCurveTo(-10, -108, -108, -88)
    pen.fillStyle = css(0xffffff)
    pen.fill()
    oval(pen, 40, -192, 17, 7, css(0xffffff))
  })
}
