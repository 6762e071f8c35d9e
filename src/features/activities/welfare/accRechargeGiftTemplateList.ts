import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32 } from '#core/binary/layout'

const detail = {
  /** The recharge needed on one day to earn the gift. */
  needRecharge: int32,
  /** The gift's day of the run, from 1. */
  days: int16,
  awardList: awardItems,
}

/** One day's gift of a cumulative recharge run. */
export class AccRechargeGiftTemplateInfo extends rowOf({ type: int16, minOpenDay: int16, maxOpenDay: int16 }, detail) {}

export class AccRechargeGiftTemplateList extends listOf(AccRechargeGiftTemplateInfo) {
  readonly CumulativeRecharge_Type = 1
  private readonly byType = this.groupBy(row => row.type)

  /** The gifts of a day. Gifts with the same first day stand together, and these groups keep the order of the table. */
  getItemInfoByDay(day: number | undefined, type: number): AccRechargeGiftTemplateInfo[] {
    const rows = this.byType.get(type) ?? []
    const runs = [...new Set(rows.map(row => row.minOpenDay))]
    const today = day || 1
    return this.allDetailed(
      rows
        .filter(row => row.minOpenDay <= today && today <= row.maxOpenDay)
        .sort((a, b) => runs.indexOf(a.minOpenDay) - runs.indexOf(b.minOpenDay)),
    )
  }

  protected override keyOf(): null {
    return null
  }
}
