import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { idOf } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32, string } from '#core/binary/layout'

/** A random property that a ring can carry. */
export class RingPropertyTemplateInfo extends rowOf(
  { id: int32, quality: int8 },
  { prop_type: idOf('propertyTemplateList', int16), prop_value: int16, propName: string },
) {
  private property: PropertyItem | null = null

  getProperty(): PropertyItem {
    this.property ??= PropertyType.createPropertyItem(this.prop_type, this.prop_value)
    return this.property
  }
}

export class RingPropertyTemplateList extends listOf(RingPropertyTemplateInfo) {
  private readonly _qualityDict = this.groupBy(row => row.quality)

  getTemp(id: number): RingPropertyTemplateInfo | null {
    return this.detailed(id)
  }

  /** The properties of a quality. Qualities above the highest listed one use its properties. */
  getQualityList(quality: number): number[] {
    const _maxQuality = Math.max(...this._qualityDict.keys())
    return (this._qualityDict.get(Math.min(quality, _maxQuality)) ?? []).map(row => row.id)
  }
}
