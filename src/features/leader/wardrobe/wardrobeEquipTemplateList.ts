import type { PropertyTemplateInfo } from '#config/properties/propertyTemplateList'
import { idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, int32 } from '#core/binary/layout'
import { configHub } from '#hubs'

const detail = {
  quality: int8,
  /** The one property that the piece gives. */
  propType: idOf('propertyTemplateList', int16),
  /** The value at place level 0, the increase of the first level, and by how much the increase grows with each level. */
  propBaseValueList: numbers(),
  /** The experience that the piece gives as material. */
  exp: int32,
}

/** A piece that the leader, the mount or the wing wears. */
export class WardrobeEquipTemplateInfo extends rowOf({ itemId: idOf('itemtemplateList'), type: int8, place: int8 }, detail) {
  get propTemplate(): PropertyTemplateInfo | null {
    return configHub.propertyTemplateList.getInfo(this.propType)
  }

  /** The value of the piece in a place of this level. `itemLevel` is the star of the piece. */
  getPropValueByLevel(placeLevel: number, itemLevel?: number): number {
    const [base, step, growth] = this.propBaseValueList
    const factor = itemLevel ? configHub.conditionTemplateList.getLeaderEquipStarByType(this.type)?.[itemLevel] : undefined
    const start = factor === undefined ? base : Math.round((base * factor) / 10000)
    return start + step * placeLevel + (placeLevel * (placeLevel - 1) * growth) / 2
  }
}

export class WardrobeEquipTemplateList extends listOf(WardrobeEquipTemplateInfo) {
  private readonly places = this.groupBy(row => placeKey(row.type, row.place))

  getTemp(itemId: number): WardrobeEquipTemplateInfo | null {
    return this.detailed(itemId)
  }

  /** The first piece of a place. */
  getTempIdByTypePlace(type: number, place: number): number | undefined {
    return this.places.get(placeKey(type, place))?.[0].itemId
  }

  protected override keyOf(row: WardrobeEquipTemplateInfo): number {
    return row.itemId
  }
}

const placeKey = (type: number, place: number) => type * 1000 + place
