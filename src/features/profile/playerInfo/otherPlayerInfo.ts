import type { Infer } from '#core/binary/layout'
import { recordOf } from '#core/record'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { LookPlayerMessage } from './messages'

type Profile = Infer<typeof LookPlayerMessage>

/** Whose profile is shown. */
export const ViewKind = { own: 0, other: 1 } as const

/** Another player's profile, as of the time of the request. */
export class OtherPlayerInfo extends recordOf<Omit<Profile, 'heroes'>>() {
  heroList: HeroItemInfo[] = []

  parseData({ heroes, ...profile }: Profile): void {
    this.setData(profile)
    this.heroList = heroes.map(({ templateId, talents, talentTuPoId, ...told }) => {
      const hero = new HeroItemInfo(templateId)
      hero.updateInfo(told, true)
      for (const { groupId, level } of talents) hero.updateTalent(groupId, level)
      hero.setTalentTuPoId(talentTuPoId)
      return hero
    })
  }
}
