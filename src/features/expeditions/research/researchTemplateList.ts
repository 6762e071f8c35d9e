import { PropertyType } from '#config/properties/propertyType'
import { idOf, numberRows, numbers, propertyItems, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'

const detail = {
  /** Groups with the levels that must be reached first. */
  preIds: numberRows('researchTemplateList'),
  /** What reaching this level costs. */
  upgradeItems: numberRows('itemtemplateList'),
  propList: propertyItems,
  propId: idOf('propertyTemplateList'),
  /** The total value at this level. */
  propValue: int32,
  /** Row of the tree from the top, column 1 to 3. */
  place: numbers(),
  /** Sheet and picture of the icon. */
  skillIconPath: texts(','),
  name: string,
}

/** A research group at one level, 0 = before its first upgrade. */
export class ResearchTemplateInfo extends rowOf({ id: int32, level: int8 }, detail, { name: '' }) {
  get hNum(): number {
    return this.place[0]
  }

  get vNum(): number {
    return this.place[1]
  }
}

export class ResearchTemplateList extends listOf(ResearchTemplateInfo) {
  private readonly groupIds: number[] = []

  getTmpByIdLevel(id: number, level: number): ResearchTemplateInfo | null {
    return this.detailed(this.getMapId(id, level))
  }

  getIdMaxLv(id: number): number {
    let level = 0
    while (this.rows.has(this.getMapId(id, level + 1))) level++
    return level
  }

  getGroupIdList(): readonly number[] {
    return this.groupIds
  }

  getMapId(id: number, level: number): number {
    return id * 100 + level
  }

  override parseInfo1(row: ResearchTemplateInfo): void {
    super.parseInfo1(row)
    if (row.level === 1) this.groupIds.push(row.id)
  }

  override parseInfo2(row: ResearchTemplateInfo): void {
    super.parseInfo2(row)
    if (row.propList.length || !row.propId) return
    row.propList = [PropertyType.createPropertyItem(row.propId, row.propValue)]
  }

  protected override keyOf(row: ResearchTemplateInfo): number {
    return this.getMapId(row.id, row.level)
  }
}
