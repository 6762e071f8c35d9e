import type { PropertyItem } from '#config/properties/propertyItem'
import { numbers, rateItems, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, uint8 } from '#core/binary/layout'

/** The bonus for a full set of pieces whose lowest quality is this one. */
export class WardrobeSuitTemplateInfo extends rowOf(
  { type: int8, quality: uint8 },
  {
    ratePropList: numbers(),
    skillId: texts(','), // sheet and picture of the suit's mark
  },
) {
  private rates?: PropertyItem[]

  get propList(): PropertyItem[] {
    this.rates ??= rateItems(this.ratePropList)
    return this.rates
  }
}

export class WardrobeSuitTemplateList extends listOf(WardrobeSuitTemplateInfo) {
  getTemp(type: number, quality: number): WardrobeSuitTemplateInfo | null {
    return this.detailed(suitKey(type, quality))
  }

  protected override keyOf(row: WardrobeSuitTemplateInfo): number {
    return suitKey(row.type, row.quality)
  }
}

const suitKey = (type: number, quality: number) => type * 1000 + quality
