import { allFigures, ELVES, HEROES, LEADERS, MONSTERS, MOUNTS, SKINS, WINGS } from '../figures/cast'
import { ELF_CARDS, figureOfRole, LOOK_ICONS, lookOfFigure, ROLE_CARDS, ROLE_HEADS, ROLE_ICONS } from '../figures/paths'
import type { Look } from '../figures/sculptors'
import type { Sitter } from './shoot'
import { SHOTS, type ShotName } from './shots.table'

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

/** The pictures that are taken of one figure. */
export interface Sitting extends Sitter {
  figure: number
  shots: ShotName[]
  /** Only for large pictures, which need the figure sculpted anew. */
  look?: Look
}

/** Returns the sittings of all figures. A figure's large pictures have a sitting of their own. */
export function allSittings(more: readonly Portrait[] = []): Sitting[] {
  const inSheets = Object.values(PORTRAIT_SHEETS).flatMap(entries => entries.map(([, figure, shot]): Portrait => [figure, shot]))
  const wanted = new Set([...inSheets, ...more].map(([figure, shot]) => `${figure} ${shot}`))
  return allFigures().flatMap(({ figure, look }) => {
    const shots = (Object.keys(SHOTS) as ShotName[]).filter(shot => wanted.has(`${figure} ${shot}`))
    const sitter = { figure, weapon: weaponOf(look), wings: look.kind === 'wings', fourLegged: look.kind === 'beast' }
    const small = shots.filter(shot => !isClose(shot))
    const large = shots.filter(isClose)
    return [...(small.length ? [{ ...sitter, shots: small }] : []), ...(large.length ? [{ ...sitter, shots: large, look }] : [])]
  })
}

const isClose = (shot: ShotName) => 'close' in SHOTS[shot]

export type Portrait = readonly [figure: number, shot: ShotName]

/** Portraits that a source text asks for, as `photo(20101, 'full', ...)`. */
export const portraitsIn = (text: string): Portrait[] =>
  [...text.matchAll(/\bphoto\((\d+), '(\w+)'/g)]
    .map(([, figure, shot]): Portrait => [Number(figure), shot as ShotName])
    .filter(([, shot]) => shot in SHOTS)

export function weaponOf(look: Look): string | undefined {
  if (look.kind === 'hero') return look.weapon
  return look.kind === 'skeleton' ? look.gear.weapon : undefined
}

/** Finished pictures wait here for their sheets. */
export const portraitFile = (figure: number, shot: ShotName) => `.cache/portraits/${figure}-${shot}.png`
