import { itemCounts, propertyItems, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32 } from '#core/binary/layout'

const detail = {
  /** Floor of the tower that the step to this level needs. */
  needTower: int32,
  needItems: itemCounts,
  props: propertyItems,
  /** Sheet and picture. */
  path: texts(','),
}

/** A level of the title ladder. */
export class TitleTemplateInfo extends rowOf({ level: int32 }, detail, { level: 0, needTower: 0, needItems: [], props: [] }) {}

export class TitleTemplateList extends listOf(TitleTemplateInfo) {
  private maxLevel = 0

  getTemp(level: number): TitleTemplateInfo | null {
    return this.detailed(level)
  }

  getMaxLv(): number {
    return this.maxLevel
  }

  getList(): TitleTemplateInfo[] {
    return this.getAll()
  }

  override parseInfo1(row: TitleTemplateInfo): void {
    super.parseInfo1(row)
    this.maxLevel = Math.max(this.maxLevel, row.level)
  }

  protected override keyOf(row: TitleTemplateInfo): number {
    return row.level
  }
}
