import type { Infer } from '#core/binary/layout'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { LookPlayerMessage } from './messages'

/** Whose profile is shown. */
export const ViewKind = { own: 0, other: 1 } as const

/** Another player's profile, as of the time of the request. */
export class OtherPlayerInfo {
  userId = 0
  nick = ''
  headId = 0
  headKuang = 0
  serverId = 0
  level = 0
  stage = 0
  sex = 0
  gate = 0
  fight = 0
  vipLevel = 0
  titleLv = 0
  chenghaoId = 0
  awakenJieCount = 0
  platinsLv = 0
  guildId = 0
  guildName = ''
  friendState = 0
  ipPlaceName = ''
  serverName = ''
  type = 0
  heroList: HeroItemInfo[] = []

  parseData({ heroes, ...profile }: Infer<typeof LookPlayerMessage>): void {
    Object.assign(this, profile)
    this.heroList = heroes.map(({ templateId, talents, talentTuPoId, ...told }) => {
      const hero = new HeroItemInfo(templateId)
      hero.updateInfo(told, true)
      for (const { groupId, level } of talents) hero.updateTalent(groupId, level)
      hero.setTalentTuPoId(talentTuPoId)
      return hero
    })
  }
}
