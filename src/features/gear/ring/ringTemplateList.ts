import type { PropertyItem } from '#config/properties/propertyItem'
import { idOf, numberRows, propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, string, uint8 } from '#core/binary/layout'

export class RingTemplateInfo extends rowOf(
  { item_id: idOf('itemtemplateList'), quality: int8 },
  {
    prop_list: propertyItems, // fixed properties
    entry_num: uint8, // slots of random properties, at most 5
    entry_id: string,
    reset_items: numberRows('itemtemplateList'), // cost of a refine: item, count
    reset_times: int16, // refines allowed per quality
    select_times: int16, // what the custom counter must reach for a refine of choice
    update_item_id: idOf('itemtemplateList'), // what five of these fuse into
  },
) {
  getProperty(): PropertyItem[] {
    return this.prop_list
  }
}

export class RingTemplateList extends listOf(RingTemplateInfo) {
  getTemp(itemId: number): RingTemplateInfo | null {
    return this.detailed(itemId)
  }

  protected override keyOf(row: RingTemplateInfo): number {
    return row.item_id
  }
}
