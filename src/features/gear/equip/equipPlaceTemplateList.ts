/*
 * Looks up the row of a place and quality through one combined number. EquipTemplateList takes the
 * name, picture and property type of a level from it, and builds a nameless level without
 * properties when it gets null.
 */
import { idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, string } from '#core/binary/layout'

/** Name and properties of a piece, by equipment place and quality. */
export class EquipPlaceTemplateInfo extends rowOf(
  { place: int16, quality: int8 },
  { prop_type: idOf('propertyTemplateList', int16), name: string, sheet: string, icon: string },
) {}

export class EquipPlaceTemplateList extends listOf(EquipPlaceTemplateInfo) {
  getTemp(place: number, quality: number): EquipPlaceTemplateInfo | null {
    return this.detailed(this.getKey(place, quality))
  }

  /**
   * Place 3 with quality 5 gives 305. Keys stay distinct only while quality is between 0 and 99.
   */
  getKey(place: number, quality: number): number {
    return place * 100 + quality
  }

  protected override keyOf(row: EquipPlaceTemplateInfo): number {
    return this.getKey(row.place, row.quality)
  }
}
