import { SharedText } from '#core/text/sharedText.table'
import { managerHub } from '#hubs'

/** Robots have the ids up to this one, and no profile. */
export const LAST_ROBOT_ID = 10_000_000
const FROM_A_LIST = 2

/** Opens the profile of somebody in a ranking or a log. */
export function lookAtRival({ userId, serverId }: { userId: number; serverId: number }, lastRobotId = LAST_ROBOT_ID): void {
  if (userId <= lastRobotId) managerHub.tipsManager.showFloatDesc(SharedText.rivalHidden)
  else managerHub.commonMessageSender.sendLookPlayerInfo(userId, serverId, FROM_A_LIST)
}
