import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

const detail = {
  /** The ticket and the number of tickets for one draw. */
  need_items: numbers(),
  need_cash: string,
  /** Award key of the prizes shown. */
  show_awards: int32,
  /** Number of draws that fill the luck bar. */
  fixAwardTimes: int16,
}

/** The draw of one variant of an activity. */
export class FindTemplateInfo extends rowOf({ type: int8, index: int16 }, detail) {
  getShowAward(activityType: number, day: number): ItemInfo[] {
    return configHub.weekActivityAwardTemplateList.getItemByType(activityType, this.show_awards, day)?.awardList ?? []
  }
}

export class FindTemplateList extends listOf(FindTemplateInfo) {
  readonly Type_DouDouCat = 9
  readonly Type_MountTreasure = 11
  readonly Type_WingTreasure = 12
  readonly Type_ElfTreasure = 13

  getTemp(type: number, index: number): FindTemplateInfo | null {
    return this.detailed(keyOf(type, index))
  }

  protected override keyOf(row: FindTemplateInfo): number {
    return keyOf(row.type, row.index)
  }
}

const keyOf = (type: number, index: number) => type * 10000 + index
