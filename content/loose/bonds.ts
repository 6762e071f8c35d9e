import { figureOfRole } from '../figures/paths'
import { meadow } from '../paint/landscapes'
import { photo } from '../paint/photos'
import { type Picture, picture } from '../paint/svg'
import type { Portrait } from '../portraits/portraits'
import { bonds } from '../tables/growth/pairs'

const roles = [...new Set(bonds.flatMap(({ roleIds }) => roleIds.split('|').map(Number)))]

/** Portraits that this file requests by role instead of with `photo(...)`, so the build can't find them by itself. */
export const bondPortraits: readonly Portrait[] = roles.map(role => [figureOfRole(role), 'full'])

/** Heads and whole figures of heroes who belong together, and what is behind them. */
export const bondPictures: Record<string, () => Picture> = Object.fromEntries([
  ...roles.flatMap(role => [
    [`bond/head${role}.png`, () => picture(114, 114, () => photo(figureOfRole(role), 'head', 0, 0, 114))],
    [`bond/role${role}.png`, () => picture(420, 375, () => photo(figureOfRole(role), 'full', 0, 0, 420, 375))],
  ]),
  ...(['spring', 'dusk', 'snow', 'autumn', 'night'] as const).map((land, i) => [
    `bond/${land}.jpg`,
    () => meadow(land, 31 + i, 720, 1600, 720),
  ]),
])
