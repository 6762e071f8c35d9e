import { idOf, numberRows, propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { bool, int8, string } from '#core/binary/layout'
import { ItemInfo } from '#state/itemInfo'

const key = {
  /** This is also the id of the role that gives the skin its look. */
  id: idOf('roleTemplateList'),
  /** The hero that can wear the skin. */
  roleId: idOf('roleTemplateList'),
}

const detail = {
  /** Rarity mark: 1 ss, 2 cs. */
  ssType: int8,
  /** Items that activate it, with their counts. */
  need_item: numberRows('itemtemplateList'),
  property: propertyItems,
  isShow: bool,
  picPath: string,
}

/** Another look of a hero. */
export class FashionTemplateInfo extends rowOf(key, detail) {
  private needs?: ItemInfo[]

  getNeeds(): ItemInfo[] {
    this.needs ??= this.need_item.map(([id, count]) => ItemInfo.of(id, count))
    return this.needs
  }
}

export class FashionTemplateList extends listOf(FashionTemplateInfo) {
  private readonly byHero = this.groupBy(row => row.roleId)

  getTemp(id: number): FashionTemplateInfo | null {
    return this.detailed(id)
  }

  getListByRoleId(roleId: number): FashionTemplateInfo[] {
    return this.allDetailed(this.byHero.get(roleId)).filter(row => row.isShow)
  }
}
