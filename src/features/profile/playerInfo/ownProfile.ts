import { setFields } from '#core/record'
import { dataHub } from '#hubs'
import { OtherPlayerInfo } from './otherPlayerInfo'

const LINE_UP_PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]

/** The player's own profile with the present values. */
export function ownProfile(): OtherPlayerInfo {
  const { selfPlayerInfo: player, clubInfo, heroInfoList } = dataHub
  const { userId, nick, headId, headKuang, fight, ipPlaceName } = player
  const lineUp = heroInfoList.getBattleHeroMapByType()
  return setFields(new OtherPlayerInfo(), {
    userId,
    nick,
    headId,
    headKuang,
    fight,
    ipPlaceName,
    sex: player.userSex,
    guildName: clubInfo.hasClub() ? clubInfo.getClubName() : '',
    serverName: dataHub.startInfo.serverName,
    titleLv: dataHub.titleInfo.getLevel(),
    chenghaoId: dataHub.chenghaoInfo.wearChenghaoId,
    heroList: LINE_UP_PLACES.flatMap(place => heroInfoList.getHeroItemInfo(lineUp.get(place) ?? 0) ?? []),
  })
}
