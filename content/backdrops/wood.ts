import type { AnyColour } from '../figures/sculpt/colour'
import { css } from '../paint/canvas'
import { ground, type Soil } from './ground'
import { flower, leaves, type Shades, stone, tree, tuft } from './nature'
import { type Backdrop, planes } from './plane'
import { paintSky } from './sky'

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

/** Trees in front of hills, bushes behind and before the ground. */
export function wood(w: Wood): Backdrop {
  const backdrop = planes(w.seed)
  const [near, middle, sky] = backdrop
  paintSky(sky, {
    colours: [
      [0, w.sky[0]],
      [0.28, w.sky[1]],
      [0.46, w.sky[2]],
    ],
    glow: [430, 330, 330, 0xfffbe0, 0.9],
    clouds: [
      [120, 170, 70],
      [470, 110, 54],
      [660, 250, 60],
      [300, 300, 44],
    ],
    cloud: [0xcfeaf2, 0xffffff],
  })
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
  return backdrop
}
