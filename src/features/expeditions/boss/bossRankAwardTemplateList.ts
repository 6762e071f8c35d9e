import { awardText, idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

const detail = {
  /** Only for week bosses: 1 = awards for players, 2 = for clubs. */
  awardType: int8,
  rankMin: int32,
  rankMax: int32,
  awardList: awardText,
}

/** The awards of a range of ranks. All ranges of a boss share its id. */
export class BossRankAwardTemplateInfo extends rowOf({ id: idOf('bossTemplateList'), type: int8 }, detail) {
  private awards?: ItemInfo[]

  getAwards(): ItemInfo[] {
    this.awards ??= configHub.awardTemplateList.getPropsByStr(this.awardList, '|')
    return this.awards
  }
}

export class BossRankAwardTemplateList extends listOf(BossRankAwardTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getItem(id: number): BossRankAwardTemplateInfo | null {
    return this.detailed(id)
  }

  getDetailedList(type: number): BossRankAwardTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  getTypeList(type: number): readonly BossRankAwardTemplateInfo[] {
    return this.byType.get(type) ?? []
  }
}
