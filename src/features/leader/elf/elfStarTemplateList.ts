import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { propertyItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'

/** The properties of elves of a quality at a star, and the pieces needed for it. Star 1 is the activation. */
export class ElfStarTemplateInfo extends rowOf(
  { quality: int16, star: int16 },
  { propList: propertyItems, needPiece: int16 },
  { needPiece: 0 },
) {}

export class ElfStarTemplateList extends listOf(ElfStarTemplateInfo) {
  private readonly maxStars = new Map<number, number>()

  getMaxStarByQuality(quality: number): number {
    return this.maxStars.get(quality) ?? 0
  }

  getTempInfo(quality: number, star = 1): ElfStarTemplateInfo | null {
    return this.detailed(starKey(quality, star))
  }

  /** The properties added by the next star; null at the highest one. */
  getNextPropItem(quality: number, star: number): PropertyItem[] | null {
    if (this.getMaxStarByQuality(quality) <= star) return null
    const [now, next] = [star, star + 1].map(stars => this.getTempInfo(quality, stars)?.propList ?? [])
    return PropertyType.addPropertysList(next, now, true)
  }

  override parseInfo1(row: ElfStarTemplateInfo): void {
    super.parseInfo1(row)
    this.maxStars.set(row.quality, Math.max(this.getMaxStarByQuality(row.quality), row.star))
  }

  protected override keyOf(row: ElfStarTemplateInfo): number {
    return starKey(row.quality, row.star)
  }
}

const starKey = (quality: number, star: number) => quality * 1000 + star
