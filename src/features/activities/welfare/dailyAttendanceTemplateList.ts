import { awardItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'

const detail = {
  /** The day of the calendar, or the count of signed days that reaches a milestone. */
  signDay: int16,
  awardList: awardItems,
}

/** A day of the sign-in calendar (type 1) or a milestone (type 3). */
export class DailyAttendanceTemplateInfo extends rowOf({ type: int16, minOpenDay: int16, maxOpenDay: int16 }, detail) {}

export class DailyAttendanceTemplateList extends listOf(DailyAttendanceTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getItemInfoByDayType(day: number | undefined, type: number): DailyAttendanceTemplateInfo[] {
    const today = day || 1
    return this.allDetailed((this.byType.get(type) ?? []).filter(row => row.minOpenDay <= today && today <= row.maxOpenDay))
  }

  protected override keyOf(): null {
    return null
  }
}
