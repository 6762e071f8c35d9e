import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { ViewKind } from './otherPlayerInfo'

/** Opens the profile of the showcase's strongest friend. */
export async function lookAtFriend(hand: Hand): Promise<void> {
  managerHub.friendMessageSender.sendFriendList()
  const friend = await hand.until(
    () => dataHub.friendInfo.getFriendList(PanelId.friendTabView).sort((a, b) => b.fight - a.fight)[0],
  )
  managerHub.commonMessageSender.sendLookPlayerInfo(friend.userId, dataHub.startInfo.serverId)
  await hand.shown('playerInfoPanel')
}

export default [
  { panel: 'playerInfoPanel', params: () => [ViewKind.own] },
  { panel: 'playerInfoPanel', name: 'other', open: lookAtFriend },
] satisfies Sample[]
