import { awardItems, idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'

const detail = {
  itemTemplateId: idOf('itemtemplateList'),
  /** Number of collections a day. */
  dayTimes: int8,
  /** Seconds needed for one collection. */
  needTime: int32,
  name: string,
  awardList: awardItems,
}

/** A cat food. Its id is also its quality. */
export class RobCatFoodTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class RobCatFoodTemplateList extends listOf(RobCatFoodTemplateInfo) {
  getItem(quality: number): RobCatFoodTemplateInfo | null {
    return this.detailed(quality)
  }

  getRobCatFoodTemplateList(): ReadonlyMap<number, RobCatFoodTemplateInfo> {
    return this.rows
  }
}
