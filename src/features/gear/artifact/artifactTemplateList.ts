import type { PropertyItem } from '#config/properties/propertyItem'
import { idOf, numbers, propertyItems, textByIdText } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16, string } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

/** One artifact at one level. */
export class ArtifactTemplateInfo extends rowOf(
  { item_id: idOf('itemtemplateList'), level: int8 },
  {
    need_num: int16, // copies spent from level 1 up to this one
    prop_list: propertyItems,
    limit_role_id: idOf('roleTemplateList'), // its exclusive hero
    skill_list: numbers(','),
    desc: textByIdText, // of the exclusive skill
    skill_title: string,
    showBook: int8,
  },
) {
  getProperty(): PropertyItem[] {
    return this.prop_list
  }

  /** Whether the handbook lists it today: not before its exclusive hero is out. */
  canShow(): boolean {
    const hero = configHub.roleTemplateList.getInfo(this.limit_role_id)
    return this.showBook !== 0 && (!hero || hero.openDays <= dataHub.serverOpenDay)
  }
}

export class ArtifactTemplateList extends listOf(ArtifactTemplateInfo) {
  private readonly levels = this.groupBy(row => row.item_id)

  getTemp(itemId: number, level: number): ArtifactTemplateInfo | null {
    return this.detailed(key(itemId, level))
  }

  /** Copies that the step from this level to the next takes; null at the highest. */
  getCopiesToRise(itemId: number, level: number): number | null {
    const [row, next] = [this.getTemp(itemId, level), this.getTemp(itemId, level + 1)]
    return row && next && next.need_num - row.need_num
  }

  /** The highest level of an artifact, 0 for an item that is none. */
  getMaxLevel(itemId: number): number {
    return (this.levels.get(itemId) ?? []).reduce((most, row) => Math.max(most, row.level), 0)
  }

  /** The artifacts of the handbook. */
  getIdList(): number[] {
    return [...this.levels.keys()].filter(itemId => this.getTemp(itemId, 1)?.canShow())
  }

  protected override keyOf(row: ArtifactTemplateInfo): number {
    return key(row.item_id, row.level)
  }
}

const key = (itemId: number, level: number) => itemId * 1000 + level
