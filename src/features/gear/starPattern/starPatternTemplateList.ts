import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { PropertyItem } from '#config/properties/propertyItem'
import { numberRows, propertyItems } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, string, uint8 } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { configHub, managerHub } from '#hubs'

/** One star-pattern type at one star; star 1 is its activation. */
export class StarPatternTemplateInfo extends rowOf(
  { id: int16, type: int16, star: uint8, quality: uint8 },
  {
    need_piece: numberRows('itemtemplateList'), // cost of reaching this star: item, count; the first pair counts
    dress_total: int16, // heroes that may wear it at once, 999 = any number
    props: propertyItems,
    skills: held(string, text => strSplitToInt(text)), // text id of the star's skill, then numbers that nobody reads
    group: uint8, // a hero wears one of a group
  },
) {
  private sysLevel: number | null = null
  private item: ItemTemplateInfo | null = null

  getProperty(): PropertyItem[] {
    return this.props
  }

  /** What this star adds to the total star-pattern level. */
  getSysLevel(): number {
    this.sysLevel ??= configHub.conditionTemplateList.getStarPatternConvertLevel(this.quality, this.star)
    return this.sysLevel
  }

  getItemTemplate(): ItemTemplateInfo | null {
    this.item ??= configHub.itemtemplateList.getTemp(this.need_piece[0]?.[0])
    return this.item
  }

  getSkillDesc(): string {
    return managerHub.yuyanbaoManager.getDescript(this.skills[0])
  }
}

export class StarPatternTemplateList extends listOf(StarPatternTemplateInfo) {
  private readonly stars = new Map<number, StarPatternTemplateInfo>()
  private readonly qualities = new Map<number, number>()
  private typesByItem: Map<number, number> | null = null

  getKey(type: number, star: number): number {
    return type * 100000 + star
  }

  getTemp(type: number, star: number): StarPatternTemplateInfo | null {
    return this.getInfo2(this.stars.get(this.getKey(type, star)) ?? null)
  }

  /** All types in the order of the table. */
  getTypeList(): number[] {
    return [...this.qualities.keys()]
  }

  getTypeListLyQuality(quality: number): number[] {
    return this.getTypeList().filter(type => this.qualities.get(type) === quality)
  }

  getStarPatternTypeByItemId(itemId: number): number | undefined {
    if (!this.typesByItem) {
      this.typesByItem = new Map()
      for (const type of this.getTypeList()) {
        const piece = this.getTemp(type, 1)?.need_piece[0]
        if (piece) this.typesByItem.set(piece[0], type)
      }
    }
    return this.typesByItem.get(itemId)
  }

  override parseInfo1(row: StarPatternTemplateInfo): void {
    super.parseInfo1(row)
    this.stars.set(this.getKey(row.type, row.star), row)
    this.qualities.set(row.type, row.quality)
  }
}
