import type { PropertyItem } from '#config/properties/propertyItem'
import { idOf, propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8 } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { FuseLine } from '#state/fuseLine'

/** Two gems fuse to one of the next level. */
export const gemLine: FuseLine = {
  count: 2,
  lower: itemId => configHub.gemTemplateList.getTemp(itemId)?.last_item_id,
  next: itemId => configHub.gemTemplateList.getNextItemId(itemId),
}

export class GemTemplateInfo extends rowOf(
  {
    item_id: idOf('itemtemplateList'),
    last_item_id: idOf('itemtemplateList'), // the gem one level below
  },
  { prop_list: propertyItems, place: int8, level: int8 },
) {
  getProperty(): PropertyItem[] {
    return this.prop_list
  }
}

export class GemTemplateList extends listOf(GemTemplateInfo) {
  private readonly nextItems = new Map<number, number>()

  getTemp(itemId: number): GemTemplateInfo | null {
    return this.detailed(itemId)
  }

  /** The gem one level above; undefined at the highest level. */
  getNextItemId(itemId: number): number | undefined {
    return this.nextItems.get(itemId)
  }

  /** The score of gems in the gem race; it doubles with every level. */
  getScore(items: readonly { tempId: number; count?: number }[]): number {
    return items.reduce((sum, { tempId, count = 1 }) => {
      const gem = this.getTemp(tempId)
      return gem ? sum + 2 ** (gem.level - 1) * count : sum
    }, 0)
  }

  override parseInfo1(row: GemTemplateInfo): void {
    super.parseInfo1(row)
    this.nextItems.set(row.last_item_id, row.item_id)
  }

  protected override keyOf(row: GemTemplateInfo): number {
    return row.item_id
  }
}
