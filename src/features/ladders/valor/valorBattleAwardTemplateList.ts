import { awardItems, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'

const detail = {
  name: string,
  /** Duan, first and last rank. If both ranks are 0, the row is for all ranks. */
  condition: texts(','),
  awardList: awardItems,
}

/** The awards of a range of ranks in a duan, for the day (type 1) or the season (type 2). */
export class ValorBattleAwardTemplateInfo extends rowOf({ id: int32, type: int8 }, detail) {
  getIndex(): number {
    return Number(this.condition[0])
  }

  getMin(): number {
    return Number(this.condition[1])
  }

  getMax(): number {
    return Number(this.condition[2])
  }

  isRankAward(rank: number): boolean {
    const min = this.getMin()
    const max = this.getMax()
    return (min === 0 && max === 0) || (min <= rank && rank <= max)
  }
}

export class ValorBattleAwardTemplateList extends listOf(ValorBattleAwardTemplateInfo) {
  readonly Type_Daily = 1
  readonly Type_Season = 2
  private readonly byType = this.groupBy(row => row.type)

  getTemp(id: number): ValorBattleAwardTemplateInfo | null {
    return this.detailed(id)
  }

  getListByType(type: number): ValorBattleAwardTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  getItemInfoByTypeRank(type: number, duan: number, rank: number): ValorBattleAwardTemplateInfo | null {
    return this.getListByType(type).find(row => row.getIndex() === duan && row.isRankAward(rank)) ?? null
  }
}
