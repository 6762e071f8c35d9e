import type { RoleInfo } from '../fighter/roleInfo'

/** The values of `isEnemy`, for calls that name a side. */
export const Side = { own: false, enemy: true } as const

/** Whom a list of candidates takes in beside the living whom the chooser may select. */
export interface Including {
  readonly self?: boolean
  readonly summons?: boolean
  /** Also those whom a buff on either side keeps from being selected. */
  readonly unselectable?: boolean
}

const ALL: Including = { unselectable: true }
const ALL_AND_SELF: Including = { ...ALL, self: true }
const ALL_AND_SUMMONS: Including = { ...ALL, summons: true }

const listOf = (fighter: RoleInfo) => fighter.sceneInfo.sceneObjList

// Who lives on a fighter's side, whether it can be selected or not. Summons only where the name says so.

export const sideOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL_AND_SELF)
export const matesOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL)
export const matesAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getTeamList(fighter, ALL_AND_SUMMONS)

// The same of the other side.

export const foesOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getEnemyList(fighter, ALL)
export const foesAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getEnemyList(fighter, ALL_AND_SUMMONS)

/** The others of both sides, summons included. */
export const othersAndSummonsOf = (fighter: RoleInfo): RoleInfo[] => listOf(fighter).getAllArrayList(fighter, ALL_AND_SUMMONS)
