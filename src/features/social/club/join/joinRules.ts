import { dataHub } from '#hubs'
import { SocialText } from '../../socialText.table'
import type { ClubSearchItemInfo } from '../clubItemInfo'

export const isClosed = (club: ClubSearchItemInfo): boolean => club.requestType === dataHub.clubInfo.RequestType_Not

/** The text that says why the player can't apply to a club, or null. */
export function joinRefusal(club: ClubSearchItemInfo): number | null {
  if (isClosed(club)) return SocialText.recruitsNobody
  if (dataHub.clubInfo.hasJoinCd()) return SocialText.waitAfterLeaving
  if (club.isMaxMember()) return SocialText.clubFull
  return club.checkFight > dataHub.selfPlayerInfo.fight ? SocialText.powerTooLow : null
}
