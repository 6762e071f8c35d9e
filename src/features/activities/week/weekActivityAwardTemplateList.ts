import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32 } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

const detail = { minOpenDay: int32, maxOpenDay: int32, awardIdList: numbers('|', 'awardTemplateList') }

/** The awards of an award key on some days of an activity. */
export class WeekActivityAwardTemplateInfo extends rowOf({ id: int32, actType: int32, key: int32 }, detail) {
  declare awardList: ItemInfo[]
}

export class WeekActivityAwardTemplateList extends listOf(WeekActivityAwardTemplateInfo) {
  private readonly byKey = this.groupBy(row => keyOf(row.actType, row.key))

  override parseInfo2(row: WeekActivityAwardTemplateInfo): void {
    super.parseInfo2(row)
    row.awardList = configHub.awardTemplateList.getPropsByIds(row.awardIdList)
  }

  getItemByType(actType: number, key: number, day: number): WeekActivityAwardTemplateInfo | null {
    const sets = this.allDetailed(this.byKey.get(keyOf(actType, key)))
    return sets.find(row => row.minOpenDay <= day && day <= row.maxOpenDay) ?? null
  }

  getItemByType2(actType: number, key: number): WeekActivityAwardTemplateInfo | null {
    return this.getInfo2(this.byKey.get(keyOf(actType, key))?.[0] ?? null)
  }
}

const keyOf = (actType: number, key: number) => actType * 1_000_000_000 + key
