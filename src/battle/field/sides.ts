import type { RoleInfo } from '../fighter/roleInfo'

/** The values of `isEnemy`, for calls that name a side. */
export const Side = { own: false, enemy: true } as const

/** Fighters that a list of candidates also has, beside the living ones that the chooser may select. */
export interface Including {
  readonly self?: boolean
  readonly summons?: boolean
  /** Fighters that can't be selected because of a buff, on them or on the chooser. */
  readonly unselectable?: boolean
}

const ALL: Including = { unselectable: true }
const ALL_AND_SELF: Including = { ...ALL, self: true }
const ALL_AND_SUMMONS: Including = { ...ALL, summons: true }

const listOf = (fighter: RoleInfo) => fighter.sceneInfo.sceneObjList

// The living fighters on a fighter's side, also those that can't be selected. Summons only where the name says so.

export const sideOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL_AND_SELF)
export const matesOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL)
export const matesAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL_AND_SUMMONS)

// The same for the other side.

export const foesOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getEnemyList(fighter, ALL)
export const foesAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getEnemyList(fighter, ALL_AND_SUMMONS)

/** The others of both sides, summons included. */
export const othersAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getAllArrayList(fighter, ALL_AND_SUMMONS)
