import type { HeroLook } from './hero/look'
import { HEROES } from './heroes.table'
import { MONSTERS } from './monsters.table'
import { ELVES, LEADERS, MOUNTS, PETS, THINGS, WINGS } from './others.table'
import { figureOfRole } from './paths'
import type { Look } from './sculptors'
import { SKINS } from './skins.table'

export { figureOfRole, figurePath } from './paths'
export { ELVES, HEROES, LEADERS, MONSTERS, MOUNTS, SKINS, THINGS, WINGS }

export interface HeroEntry {
  /** Id in the table of roles. */
  role: number
  name: string
  /** 1 tank, 2 warrior, 3 mage, 4 support, 5 ranger, 6 assassin. */
  career: number
  quality: number
  look: HeroLook
}

export interface MonsterEntry {
  role: number
  name: string
  boss?: boolean
  look: Look
}

export interface FigureEntry {
  /** Id in the table of figures. */
  figure: number
  name: string
  look: Look
}

/** Every model of the game. */
export const allFigures = (): FigureEntry[] => [
  ...[...HEROES, ...SKINS].map(
    ({ role, name, look }): FigureEntry => ({ figure: figureOfRole(role), name, look: { kind: 'hero', ...look } }),
  ),
  ...MONSTERS.map(({ role, name, look }) => ({ figure: figureOfRole(role), name, look })),
  ...LEADERS,
  ...MOUNTS,
  ...WINGS,
  ...ELVES,
  ...PETS,
  ...THINGS,
]
