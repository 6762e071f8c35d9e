import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'

const detail = { day: int16, minDay: int16, maxDay: int16, awardList: awardItems }

/** The awards of a recharge activity on some days. */
export class RechargeActivityAwardTemplateInfo extends rowOf({ type: int8, priceType: int16 }, detail) {}

export class RechargeActivityAwardTemplateList extends listOf(RechargeActivityAwardTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getDataByDayType(day: number, type: number): RechargeActivityAwardTemplateInfo[] {
    return this.allDetailed(this.byType.get(type)).filter(row => row.minDay <= day && day <= row.maxDay)
  }

  protected override keyOf(): null {
    return null
  }
}
