import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, uint8 } from '#core/binary/layout'

/** A box that opens at an activity score; each task type has its own score. */
export class TaskActiveTemplateInfo extends rowOf({ id: int32, type: uint8, score: int16 }, { awardList: awardItems }) {}

export class TaskActiveTemplateList extends listOf(TaskActiveTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  override getInfo(id: number): TaskActiveTemplateInfo | null {
    return this.detailed(id)
  }

  getListByType(type: number): TaskActiveTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  getMaxScoreByType(type: number): number {
    return Math.max(0, ...(this.byType.get(type) ?? []).map(row => row.score))
  }
}
