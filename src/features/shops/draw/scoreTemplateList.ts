import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

/** One step of a score ladder: 1 blind boxes, 2 the egg ring, 3 star-pattern luck. */
export class ScoreTemplateInfo extends rowOf({ type: int8, level: int8 }, { totalExp: int32 }) {}

export class ScoreTemplateList extends listOf(ScoreTemplateInfo) {
  private readonly ladders = this.groupBy(row => row.type)

  /** Steps count from 1 in the order of the table. */
  getItem(type: number, level: number): ScoreTemplateInfo | null {
    return this.getInfo2(this.ladders.get(type)?.[level - 1] ?? null)
  }

  getList(type: number): ScoreTemplateInfo[] {
    return this.allDetailed(this.ladders.get(type))
  }

  protected override keyOf(): null {
    return null
  }
}
