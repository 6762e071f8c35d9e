import { dataHub } from '#hubs'
import type { ClubSearchItemInfo } from '../clubItemInfo'

export const isClosed = (club: ClubSearchItemInfo): boolean => club.requestType === dataHub.clubInfo.RequestType_Not

/** The text that says why the player can't apply to a club, or null. */
export function joinRefusal(club: ClubSearchItemInfo): number | null {
  if (isClosed(club)) return 10000774
  if (dataHub.clubInfo.hasJoinCd()) return 10000658
  if (club.isMaxMember()) return 10000659
  return club.checkFight > dataHub.selfPlayerInfo.fight ? 10000660 : null
}
