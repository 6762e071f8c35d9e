import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'

/** The kind of awards of a race. */
export class RankActivityTemplateInfo extends rowOf({ type: int16 }, { awardsType: int16 }) {}

export class RankActivityTemplateList extends listOf(RankActivityTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getTempInfo(type: number): RankActivityTemplateInfo | null {
    return this.getInfo2(this.byType.get(type)?.at(-1) ?? null)
  }

  protected override keyOf(): null {
    return null
  }
}
