import { idOf, refer, textIdText } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

const tiersOf = (text: string) => (text ? text.split(';').map(tier => strSplitToInt(tier, '|')) : [])

const detail = {
  /** Place in the sequence of bosses of its kind. */
  index: int16,
  mapId: idOf('mapTemplateList'),
  /** Number of the background picture. */
  uiId: int32,
  showRoleId: idOf('roleTemplateList'),
  showLevel: int32,
  /** Scale of a club boss's awards. */
  awardParam: int32,
  /** Damage tiers "threshold|award|award;..."; for a club boss, the awards for killing it. */
  awardList: refer(string, 'awardTemplateList', (text: string) =>
    text.includes(';') ? tiersOf(text).flatMap(([, ...awards]) => awards) : [],
  ),
  /** Feature tags "flag,label" between "|". */
  bossDes: string,
  /** Text of the rules. */
  lang: textIdText,
}

export type DamageTier = [threshold: number, awards: ItemInfo[]]

/** A day boss, a week boss or a club boss. */
export class BossTemplateInfo extends rowOf({ id: int32, type: int8 }, detail) {
  private tiers?: DamageTier[]
  private killAwards?: ItemInfo[]

  getAwards(): DamageTier[] {
    this.tiers ??= tiersOf(this.awardList).map(([threshold, ...ids]) => [
      threshold,
      configHub.awardTemplateList.getPropsByIds(ids),
    ])
    return this.tiers
  }

  getClubAwards(): ItemInfo[] {
    this.killAwards ??= configHub.awardTemplateList.getPropsByStr(this.awardList, '|')
    return this.killAwards
  }
}

export class BossTemplateList extends listOf(BossTemplateInfo) {
  readonly DAY_TYPE = 1
  readonly WEEK_TYPE = 2
  readonly CLUB_TYPE = 3
  private readonly byType = this.groupBy(row => row.type)

  getItem(id: number): BossTemplateInfo | null {
    return this.detailed(id)
  }

  getTypeList(type: number): readonly BossTemplateInfo[] {
    return this.byType.get(type) ?? []
  }
}
