import type { AnyColour } from '../figures/sculpt/colour'
import { css } from '../paint/canvas'
import { ground, type Soil } from './ground'
import { cloud, flower, leaves, type Shades, shine, stone, tree, tuft } from './nature'
import { type Backdrop, HEIGHT, planes } from './plane'

interface Wood {
  seed: number
  sky: readonly [AnyColour, AnyColour, AnyColour]
  /** Two hills with the colours of their tops and feet. */
  hills: readonly [AnyColour, AnyColour, AnyColour, AnyColour]
  /** From the farthest bushes to those at the viewer's feet. */
  bushes: readonly [Shades, Shades, Shades, Shades]
  crowns: readonly Shades[]
  bark: Shades
  mist: AnyColour
  soil: Soil
  grass: readonly [AnyColour, AnyColour, AnyColour, AnyColour]
  flowers: readonly AnyColour[]
  stones: Shades
}

function wood(w: Wood): Backdrop {
  const all = planes(w.seed)
  const [near, middle, sky] = all
  sky.fill(0, HEIGHT, [
    [0, css(w.sky[0])],
    [0.28, css(w.sky[1])],
    [0.46, css(w.sky[2])],
    [1, css(w.sky[2])],
  ])
  sky.at(430, pen => shine(pen, 0, 330, 330, 0xfffbe0, 0.9))
  for (const [x, y, size] of [
    [120, 170, 70],
    [470, 110, 54],
    [660, 250, 60],
    [300, 300, 44],
  ])
    sky.at(x, (pen, chance) => cloud(pen, chance, y, size, 0xcfeaf2, 0xffffff))
  sky.land(sky.ridge(500, 46, 3, 4), w.hills[0], w.hills[1], 170)
  sky.land(sky.ridge(560, 26, 8, 5), w.hills[2], w.hills[3], 150)
  sky.scatter(70, (pen, chance) => {
    const size = chance(20, 42)
    leaves(pen, chance, 0, chance(585, 625), size, size * 0.95, w.bushes[0], 26, 7)
  })
  sky.fill(600, 720, [
    [0, css(w.mist, 0)],
    [1, css(w.mist, 0.9)],
  ])

  middle.along(26, (pen, chance) => {
    const size = chance(42, 78)
    leaves(pen, chance, 0, chance(640, 668), size * 1.3, size * 0.8, w.bushes[1], 70, 9)
  })
  middle.haze(540, 700, w.mist, 0.62)
  for (const [i, [x, size]] of [
    [90, 1.1],
    [330, 0.8],
    [560, 1.25],
    [800, 0.85],
    [1010, 1.15],
    [1260, 0.95],
  ].entries())
    middle.at(x, (pen, chance) => tree(pen, chance, 700, size, w.bark, w.crowns[i % w.crowns.length]))
  middle.haze(470, 700, w.mist, 0.4)
  middle.veil(w.mist, 0.22)

  near.along(15, (pen, chance) => {
    const size = chance(30, 54)
    leaves(pen, chance, 0, chance(660, 676), size * 1.35, size * 0.75, w.bushes[2], 80, 9)
  })
  ground(near, w.soil)
  near.scatter(46, (pen, chance) => tuft(pen, chance, chance(676, 712), chance(12, 24), w.grass[0], w.grass[1], 6))
  near.scatter(46, (pen, chance) => {
    const y = chance(955, 1340)
    tuft(pen, chance, y, chance(16, 28) * (1 + (y - 900) / 500), w.grass[2], w.grass[3])
  })
  for (const [x, y, size] of [
    [70, 728, 13],
    [610, 716, 17],
    [640, 726, 9],
    [330, 962, 12],
    [60, 1000, 22],
    [470, 1050, 18],
    [660, 1130, 30],
  ])
    near.at(x, (pen, chance) => stone(pen, chance, y, size, w.stones))
  near.scatter(44, (pen, chance) => {
    const far = chance() < 0.4
    flower(pen, far ? chance(684, 716) : chance(970, 1280), far ? 2.6 : 4.4, w.flowers[Math.floor(chance(w.flowers.length))])
  })
  near.along(9, (pen, chance) => {
    leaves(pen, chance, 0, chance(1345, 1375), chance(60, 90), chance(46, 66), w.bushes[3], 80, 15)
  })
  return all
}

export const forest = () =>
  wood({
    seed: 11,
    sky: [0x5bb9ea, 0x9fe0ee, 0xfdf4cf],
    hills: [0x9ad3dc, 0xd8f0dc, 0x86c8bd, 0xd2ecc8],
    bushes: [
      [0x74b8a4, 0x86c9ac, 0xa9dcb4],
      [0x4f9c7c, 0x68b784, 0x9fd88c],
      [0x2f8050, 0x57ac4c, 0xb6e05c],
      [0x174a40, 0x2a6e48, 0x5fa24c],
    ],
    crowns: [[0x2c7a5c, 0x4fa85a, 0xb4e06a]],
    bark: [0x6a5058, 0x8a6a60, 0xb98a6a],
    mist: 0xe2f4d0,
    soil: {
      back: 0xa4d65a,
      front: 0x4d9a48,
      light: 0xd2ee7c,
      dark: 0x3f8f4c,
      path: 0xecd9a0,
      pathLight: 0xfff2c8,
      pathDark: 0xc29a62,
      shade: 0x1e5648,
      seed: 4,
    },
    grass: [0x4d9c44, 0xa8dc58, 0x37803f, 0x8ccb4e],
    flowers: [0xffffff, 0xffd84a, 0xff8ab0, 0xffffff],
    stones: [0x2a5038, 0x9fa6ac, 0xdfe6da],
  })

/** Red and golden woods. */
export const maples = () =>
  wood({
    seed: 17,
    sky: [0x6a9ae0, 0xf2cfc0, 0xfff0cc],
    hills: [0xc8b8d0, 0xf0d8c8, 0xd8a890, 0xf4dcb0],
    bushes: [
      [0xc89880, 0xdcac88, 0xf0c8a0],
      [0xb0684c, 0xd0885a, 0xf0b878],
      [0xa8482c, 0xdc7a34, 0xffc860],
      [0x5a2434, 0x8a3c34, 0xc8683c],
    ],
    crowns: [
      [0xa83c34, 0xe0683a, 0xffb458],
      [0xb86a24, 0xf0a034, 0xffe070],
      [0x9a3040, 0xd0504a, 0xff9a6a],
    ],
    bark: [0x5a404c, 0x7a5a58, 0xac8070],
    mist: 0xfdeccc,
    soil: {
      back: 0xe8c868,
      front: 0xb87c40,
      light: 0xffe890,
      dark: 0xa86a38,
      path: 0xf4dcac,
      pathLight: 0xfff4d4,
      pathDark: 0xc89058,
      shade: 0x5a2838,
      seed: 7,
    },
    grass: [0xb88a3c, 0xf0d060, 0x9a6030, 0xe0a848],
    flowers: [0xe8603a, 0xffb040, 0xd84848, 0xffd868],
    stones: [0x5a3430, 0xa89a98, 0xf0e0d0],
  })
