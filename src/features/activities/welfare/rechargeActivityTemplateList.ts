import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

const detail = {
  /** In hundredths of the currency unit. */
  needRecharge: int32,
  day: int16,
  /** Ages of the account, in days, between which it shows. */
  minDay: int16,
  maxDay: int16,
}

/** An activity that asks for a total of recharges. */
export class RechargeActivityTemplateInfo extends rowOf({ type: int8, priceType: int16 }, detail) {}

export class RechargeActivityTemplateList extends listOf(RechargeActivityTemplateInfo) {
  readonly JiTianGift = 1
  readonly LimitTimeSkin = 2

  getItemInfo(type: number): RechargeActivityTemplateInfo | null {
    return this.detailed(type)
  }

  protected override keyOf(row: RechargeActivityTemplateInfo): number {
    return row.type
  }
}
