import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { type OtherPlayerInfo, ViewKind } from '../playerInfo/otherPlayerInfo'
import { ownProfile } from '../playerInfo/ownProfile'
import { lookAtFriend } from '../playerInfo/playerInfo.samples'

let friend: OtherPlayerInfo

async function prepare(hand: Hand): Promise<void> {
  await lookAtFriend(hand)
  friend = managerHub.uiManager.getPanel(PanelId.playerInfoPanel)!.params[1]
}

const params = () => [friend.heroList[0], ViewKind.other, friend] as const

export default [
  { panel: 'otherHeroSkillTabView', prepare, params },
  { panel: 'otherHeroEquipTabView', prepare, params },
  { panel: 'otherHeroGemTabView', prepare, params },
  { panel: 'otherStarPatternTabView', prepare, params },
  { panel: 'otherStarPatternTabView', name: 'own', params: () => [ownProfile().heroList[0], ViewKind.own] },
] satisfies Sample[]
