import type { PropertyItem } from '#config/properties/propertyItem'
import { idOf, numbers, propertyItems, rateItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'
import { Pill } from './wearers.table'

const key = {
  /** The kind of look that uses the pill. */
  type: int8,
  /** A kind of `Pill`: one adds fixed values, the other rates. */
  dyType: int8,
  itemId: idOf('itemtemplateList'),
}

/** A pill that raises the properties of the mount or the wing, up to `useMax` times. */
export class WardrobeDyTemplateInfo extends rowOf(
  key,
  { useMax: int32, fixPropList: propertyItems, ratePropList: numbers() },
  { fixPropList: [], ratePropList: [] },
) {
  private rates?: PropertyItem[]

  get ratePropItemInfoList(): PropertyItem[] {
    this.rates ??= rateItems(this.ratePropList)
    return this.rates
  }
}

export class WardrobeDyTemplateList extends listOf(WardrobeDyTemplateInfo) {
  private readonly byType = this.groupBy(row => row.type)

  getListByType(type: number): WardrobeDyTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }

  override getInfo(itemId: number): WardrobeDyTemplateInfo | null {
    return this.detailed(itemId)
  }

  override parseInfo2(row: WardrobeDyTemplateInfo): void {
    super.parseInfo2(row)
    if (row.dyType === Pill.fixed) row.ratePropList = []
    else row.fixPropList = []
  }

  protected override keyOf(row: WardrobeDyTemplateInfo): number {
    return row.itemId
  }
}
