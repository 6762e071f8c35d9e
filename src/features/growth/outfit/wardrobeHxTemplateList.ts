import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { numbers, propertyItems, rateItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

const detail = {
  fixPropList: propertyItems,
  /** Rates of attack, defence and hp. */
  ratePropList: numbers(),
  needNum: int8,
}

/** The properties of all looks of a kind and quality at a star. */
export class WardrobeHxTemplateInfo extends rowOf({ type: int8, star: int16, quality: int8 }, detail) {}

/** The functions take the id of a look and find the row by its kind and quality. */
export class WardrobeHxTemplateList extends listOf(WardrobeHxTemplateInfo) {
  private readonly ladders = this.groupBy(row => ladderKey(row.type, row.quality))

  getTempInfoByTypeStar(shapeId: number, star: number): WardrobeHxTemplateInfo | null {
    const shape = configHub.roleShapeTemplateList.getTemp(shapeId)
    const ladder = shape && this.ladders.get(ladderKey(shape.type, shape.quality))
    return this.getInfo2(ladder?.find(row => row.star === star) ?? null)
  }

  getFixPorByTypeStar(shapeId: number, star: number): PropertyItem[] {
    const fixed = this.getTempInfoByTypeStar(shapeId, star)?.fixPropList ?? []
    return fixed.map(({ id, proValue }) => PropertyType.createPropertyItem(id, proValue))
  }

  /** With `keepSlots` the rates of attack, defence and hp are at index 0, 1 and 2, even if they are 0. */
  getRatePropByTypeStar(shapeId: number, star: number, keepSlots = true): PropertyItem[] {
    const rates = rateItems(this.getTempInfoByTypeStar(shapeId, star)?.ratePropList ?? [])
    return keepSlots ? rates : rates.filter(({ proValue }) => proValue !== 0)
  }

  /** The summed properties of the player's looks of a kind. */
  getAllProp(type: number): PropertyItem[] {
    const { roleShapeInfo } = dataHub
    return configHub.roleShapeTemplateList.getAllByTypeList(type).flatMap(({ id }) => {
      if (!roleShapeInfo.isOpen(id)) return []
      const star = roleShapeInfo.getStarNum(id)
      return [...this.getFixPorByTypeStar(id, star), ...this.getRatePropByTypeStar(id, star)]
    })
  }

  getMaxStarByquality(type: number, quality: number): number {
    return Math.max(0, ...(this.ladders.get(ladderKey(type, quality)) ?? []).map(row => row.star))
  }

  protected override keyOf(): null {
    return null
  }
}

const ladderKey = (type: number, quality: number) => type * 1000 + quality
