import { allFigures, ELVES, HEROES, LEADERS, MONSTERS, MOUNTS, SKINS, WINGS } from '../figures/cast'
import { ELF_CARDS, figureOfRole, LOOK_ICONS, lookOfFigure, ROLE_CARDS, ROLE_HEADS, ROLE_ICONS } from '../figures/paths'
import type { Look } from '../figures/sculptors'
import type { Sitter } from './shoot'
import type { ShotName } from './shots.table'

/** A picture in a sheet: its name, who is on it and how it is taken. */
type Entry = [name: string, figure: number, shot: ShotName]

const roles = (shot: ShotName, ...of: { role: number }[]) => of.map(({ role }): Entry => [String(role), figureOfRole(role), shot])
const figures = (shot: ShotName, of: { figure: number }[], name = (figure: number) => String(figure)) =>
  of.map(({ figure }): Entry => [name(figure), figure, shot])

/** All sheets of portraits by their addresses. */
export const PORTRAIT_SHEETS: Record<string, Entry[]> = {
  [ROLE_ICONS]: [
    ...roles('icon', ...HEROES, ...SKINS, ...MONSTERS),
    ...figures('icon', [...LEADERS, ...MOUNTS, ...WINGS, ...ELVES]),
  ],
  [ROLE_CARDS]: roles('card', ...HEROES, ...SKINS),
  [ROLE_HEADS]: [...roles('head', ...HEROES, ...SKINS), ...figures('head', LEADERS)],
  // Named by the ids of the elves, which are numbered as they stand in the cast.
  [ELF_CARDS]: ELVES.flatMap(({ figure }, i): Entry[] => [
    [`left${i + 1}`, figure, 'small'],
    [`top${i + 1}`, figure, 'large'],
  ]),
  [LOOK_ICONS]: [...figures('icon', LEADERS), ...figures('icon', [...MOUNTS, ...WINGS], figure => String(lookOfFigure(figure)))],
}

/** What is taken of one figure. */
export interface Sitting extends Sitter {
  figure: number
  shots: ShotName[]
}

export function allSittings(): Sitting[] {
  const shots = new Map<number, Set<ShotName>>()
  for (const [, figure, shot] of Object.values(PORTRAIT_SHEETS).flat())
    shots.set(figure, (shots.get(figure) ?? new Set()).add(shot))
  return allFigures()
    .filter(({ figure }) => shots.has(figure))
    .map(({ figure, look }) => ({ figure, shots: [...shots.get(figure)!], weapon: weaponOf(look), wings: look.kind === 'wings' }))
}

function weaponOf(look: Look): string | undefined {
  if (look.kind === 'hero') return look.weapon
  return look.kind === 'skeleton' ? look.gear.weapon : undefined
}

/** Finished pictures wait here for their sheets. */
export const portraitFile = (figure: number, shot: ShotName) => `.cache/portraits/${figure}-${shot}.png`
