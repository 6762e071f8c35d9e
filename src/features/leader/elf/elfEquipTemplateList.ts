/*
 * Holds the config rows of the soul stones and links them into lines of rising level. A row names
 * only the stone below it; parseInfo1 records the opposite link, so getNextItemId knows only the
 * rows parsed so far. soulStoneLine offers both directions to the merge checks, and getPropbyArray
 * totals the properties of several stones.
 */
import { PropertyId } from '#config/properties/propertyId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { idOf, propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { FuseLine } from '#state/fuseLine'

export const SOUL_STONE_PLACES = [1, 2, 3, 4] as const

/** Three soul stones merge into one of the next level. */
export const soulStoneLine: FuseLine = {
  count: 3,
  // Undefined if the stone has no row.
  lower: itemId => configHub.elfEquipTemplateList.getTemp(itemId)?.lastItemId,
  next: itemId => configHub.elfEquipTemplateList.getNextItemId(itemId),
}

const key = {
  itemId: idOf('itemtemplateList'),
  /** The stone one level below. */
  lastItemId: idOf('itemtemplateList'),
}

/** A soul stone. */
export class ElfEquipTemplateInfo extends rowOf(
  key,
  { propList: propertyItems, place: int16, level: int16 },
  { itemId: 0, level: 0 },
) {
  getProperty(): PropertyItem[] {
    return this.propList
  }
}

/** The order of the properties in the total of all stones. */
const SUMMED = [
  PropertyId.hp,
  PropertyId.attack,
  PropertyId.defence,
  PropertyId.hpRate,
  PropertyId.attackRate,
  PropertyId.defenceRate,
]

export class ElfEquipTemplateList extends listOf(ElfEquipTemplateInfo) {
  private readonly nextItems = new Map<number, number>()

  getTemp(itemId: number): ElfEquipTemplateInfo | null {
    return this.detailed(itemId)
  }

  getNextItemId(itemId: number): number | undefined {
    return this.nextItems.get(itemId)
  }

  /**
   * The sum starts with six properties of value 0, which is also the result for an empty list.
   * Items without a row add nothing.
   */
  getPropbyArray(itemIds: readonly number[]): PropertyItem[] {
    const { addPropertysList, createPropertyItem } = PropertyType
    return itemIds.reduce(
      (sum, itemId) => addPropertysList(sum, this.getTemp(itemId)?.propList ?? []),
      SUMMED.map(id => createPropertyItem(id, 0)),
    )
  }

  override parseInfo1(row: ElfEquipTemplateInfo): void {
    super.parseInfo1(row)
    // A row for item 82 with lastItemId 81 stores 81 → 82. The lowest stone of a line has no
    // lastItemId and is skipped.
    if (row.lastItemId) this.nextItems.set(row.lastItemId, row.itemId)
  }

  /**
   * Rows are looked up by item id, as getTemp expects.
   */
  protected override keyOf(row: ElfEquipTemplateInfo): number {
    return row.itemId
  }
}
