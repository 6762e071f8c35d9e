import { ConditionType } from '#config/defines/conditionType.table'
import { configHub, dataHub } from '#hubs'
import type { IslandWarAwardTemplateInfo } from './islandWarAwardTemplateList'

export const IslandAwardType = { duan: 1, season: 2, day: 3 } as const
export const OpenMode = { join: 0, look: 1 } as const

export function islandBaseData() {
  const [, ticketId, mostTickets, , refreshPrice] = configHub.conditionTemplateList
    .getValueList(ConditionType.Island_Base_Data)
    .map(Number)
  return { ticketId, mostTickets, refreshPrice }
}

/** The price of the next ticket; negative if no more are sold. */
export const ticketPrice = (): number =>
  configHub.conditionTemplateList.getIslandwarTicketPrice(dataHub.islandwarInfo.hasBuyTicketTimes + 1)

/** If the table has no row for the player's tier and rank, no opponent is in range. */
export function isInChallengeRange(rank: number): boolean {
  const { myDuanLevel = 0, myRank = 0 } = dataHub.islandwarInfo
  const range = configHub.islandWarMatchTemplateList.getTemp(myDuanLevel, myRank)?.matchArgs[0]
  return !!range && range[2] <= rank && rank <= range[1]
}

/** A row whose first rank is 0 is for every rank of the duan. */
export const seasonAwardOf = (duanLevel: number, rank: number): IslandWarAwardTemplateInfo | undefined =>
  configHub.islandWarAwardTemplateList
    .getListByType(IslandAwardType.season)
    .find(({ conditions: [, duan, first, last] }) => duan === duanLevel && (first === 0 || (first <= rank && rank <= last)))
