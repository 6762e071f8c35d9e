import { figureOfRole } from '../figures/paths'
import { clothGround } from '../paint/grounds'
import { photo } from '../paint/photos'
import { type Picture, picture } from '../paint/svg'
import type { Portrait } from '../portraits/portraits'
import { bonds } from '../tables/growth/pairs'

const roles = [...new Set(bonds.flatMap(({ roleIds }) => roleIds.split('|').map(Number)))]

/** Portraits that are asked for by role here, not by name. */
export const bondPortraits: readonly Portrait[] = roles.map(role => [figureOfRole(role), 'full'])

/** Heads and whole figures of heroes who belong together, and what is behind them. */
export const bondPictures: Record<string, () => Picture> = Object.fromEntries([
  ...roles.flatMap(role => [
    [`bond/head${role}.png`, () => picture(114, 114, () => photo(figureOfRole(role), 'head', 0, 0, 114))],
    [`bond/role${role}.png`, () => picture(240, 320, () => photo(figureOfRole(role), 'full', -60, -2, 360, 322))],
  ]),
  ...(['#8fb4f0 #27408f', '#f0b48f #8f3a27', '#b48ff0 #4a278f', '#8ff0b4 #278f5a'] as const).map((colours, i) => {
    const [light, dark] = colours.split(' ')
    return [`bond/bg${i + 1}.jpg`, () => clothGround(720, 720, light, dark)]
  }),
])
