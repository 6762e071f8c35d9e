import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

export const ArenaAwardType = { season: 1, day: 2 } as const

/** The awards of a range of ranks in the arena. */
export class ArenaAwardTemplateInfo extends rowOf({ type: int8, minRank: int32, maxRank: int32 }, { awardList: awardItems }) {}

export class ArenaAwardTemplateList extends listOf(ArenaAwardTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getItemInfoByTypeRank(type: number, rank: number): ArenaAwardTemplateInfo | null {
    return this.getInfo2(this.byType.get(type)?.find(row => row.minRank <= rank && rank <= row.maxRank) ?? null)
  }

  getListByType(type: number): ArenaAwardTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  protected override keyOf(): null {
    return null
  }
}
