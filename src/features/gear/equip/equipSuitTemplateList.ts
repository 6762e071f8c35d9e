import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { propertyText } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, list, uint16 } from '#core/binary/layout'

/** One step of a suit: the properties for wearing a number of its pieces. */
class EquipSuitNumInfo {
  private propertys: PropertyItem[] | null = null

  constructor(
    readonly num: number,
    readonly propStr: string,
  ) {}

  getProperty(): PropertyItem[] {
    this.propertys ??= PropertyType.parsePropertyStr(this.propStr)
    return this.propertys
  }
}

export class EquipSuitTemplateInfo extends rowOf(
  { quality: int8 },
  {
    numMap: held(
      list(uint16, { num: int8, propStr: propertyText }),
      steps => new Map(steps.map(({ num, propStr }) => [num, new EquipSuitNumInfo(num, propStr)])),
    ),
  },
  { numMap: new Map() },
) {
  /** The most pieces that any step needs, but at least as many as a hero wears. */
  get maxCount(): number {
    return Math.max(4, ...this.numMap.keys())
  }
}

export class EquipSuitTemplateList extends listOf(EquipSuitTemplateInfo) {
  getTemp(key: number): EquipSuitTemplateInfo | null {
    return this.detailed(key)
  }

  protected override keyOf(row: EquipSuitTemplateInfo): number {
    return row.quality
  }
}
