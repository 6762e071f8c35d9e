import { dataHub } from '#hubs'
import { OtherPlayerInfo } from './otherPlayerInfo'

/** The player's own profile with the present values. */
export function ownProfile(): OtherPlayerInfo {
  const { selfPlayerInfo: player, clubInfo, heroInfoList } = dataHub
  const { nick, headId, headKuang, fight, ipPlaceName } = player
  const profile = new OtherPlayerInfo().setData({
    ...{ nick, headId, headKuang, fight, ipPlaceName },
    userId: player.userId ?? 0,
    serverId: player.serverId ?? 0,
    serverName: dataHub.startInfo.serverName ?? '',
    sex: player.userSex,
    level: player.userLevel,
    stage: player.userStage,
    gate: player.currentGateId,
    vipLevel: player.getVipLv(),
    awakenJieCount: player.awakenStageCount ?? 0,
    platinsLv: dataHub.starPatternInfo.getStarPatterSysLevel(),
    titleLv: dataHub.titleInfo.getLevel(),
    chenghaoId: dataHub.chenghaoInfo.wearChenghaoId,
    guildId: clubInfo.getGuidId(),
    guildName: clubInfo.hasClub() ? clubInfo.getClubName() : '',
    friendState: 0,
    type: 0,
  })
  profile.heroList = heroInfoList.getBattleHeroIds().flatMap(id => heroInfoList.getHeroItemInfo(id) ?? [])
  return profile
}
