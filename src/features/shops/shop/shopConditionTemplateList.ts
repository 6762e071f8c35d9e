import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'

/** The gate that unlocks a page of a shop. */
export class ShopConditionTemplateInfo extends rowOf({ shopId: int32, pageType: int8 }, { minGate: int16, maxGate: int16 }) {}

export class ShopConditionTemplateList extends listOf(ShopConditionTemplateInfo) {
  getItem(shopId: number, pageType: number): ShopConditionTemplateInfo | null {
    return this.detailed(keyOf(shopId, pageType))
  }

  getLockGate(shopId: number, pageType: number): number {
    return this.getItem(shopId, pageType)?.minGate ?? 0
  }

  protected override keyOf(row: ShopConditionTemplateInfo): number {
    return keyOf(row.shopId, row.pageType)
  }
}

const keyOf = (shopId: number, pageType: number) => shopId * 1000 + pageType
