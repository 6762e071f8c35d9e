import { idOf, numbers, propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'

const key = {
  /** The kind of look: mount or wing. */
  type: int8,
  /** The look from this star on. */
  wardrobeTempId: idOf('roleShapeTemplateList'),
  star: int16,
}

const detail = {
  /** The total properties of all stars up to this one. */
  propList: propertyItems,
  /** Item and count needed for this star. */
  needList: numbers(),
}

/** A star of the mount or the wing. */
export class WardrobeStarTemplateInfo extends rowOf(key, detail) {}

export class WardrobeStarTemplateList extends listOf(WardrobeStarTemplateInfo) {
  private readonly byShape = this.groupBy(row => row.wardrobeTempId)
  private readonly byType = this.groupBy(row => row.type)
  private readonly maxStars = new Map<number, number>()

  getTempInfoByTypeStar(type: number, star: number): WardrobeStarTemplateInfo | null {
    return this.getInfo2(this.byType.get(type)?.find(row => row.star === star) ?? null)
  }

  getMaxStarByType(type: number): number {
    return this.maxStars.get(type) ?? 0
  }

  getMinStarById(shapeId: number): number | undefined {
    return this.byShape.get(shapeId)?.[0].star
  }

  getMaxStarById(shapeId: number): number | undefined {
    return this.byShape.get(shapeId)?.at(-1)?.star
  }

  getHasByID(shapeId: number): boolean {
    return this.byShape.has(shapeId)
  }

  getTempByID(shapeId: number): WardrobeStarTemplateInfo[] | null {
    const rows = this.byShape.get(shapeId)
    return rows ? this.allDetailed(rows) : null
  }

  /** The look of every star. A look that is used for ten stars is listed ten times. */
  getWardrobeArrByType(type: number): number[] {
    return (this.byType.get(type) ?? []).map(row => row.wardrobeTempId)
  }

  override parseInfo1(row: WardrobeStarTemplateInfo): void {
    super.parseInfo1(row)
    this.maxStars.set(row.type, Math.max(this.getMaxStarByType(row.type), row.star))
  }

  protected override keyOf(): null {
    return null
  }
}
