/*
 * Gives typed rows and lookups for the three config tables of the treasures: suits, pieces, and
 * the cost and value of a level. A piece points to its suit, its item and its property by id and
 * resolves the last two through configHub on access. Levels belong to a quality and not to a
 * piece, so pieces of the same quality share their item counts and fight values.
 */
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { PropertyItem } from '#config/properties/propertyItem'
import type { PropertyTemplateInfo } from '#config/properties/propertyTemplateList'
import { idOf, numbers, rateItems } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string, uint8 } from '#core/binary/layout'
import { configHub } from '#hubs'

/** A suit of treasures: rates of attack, defence and hp once all its pieces are active. */
export class TreasureSuitTemplateInfo extends rowOf({ id: int32 }, { ratePropList: numbers(), name: string }) {
  /**
   * Filled on first access, so the rates are built once per row. The same array is handed out each
   * time, so callers must not change it.
   */
  private rates?: PropertyItem[]

  get ratePropItemInfoList(): PropertyItem[] {
    this.rates ??= rateItems(this.ratePropList)
    return this.rates
  }
}

export class TreasureSuitTemplateList extends listOf(TreasureSuitTemplateInfo) {
  getTemp(id: number): TreasureSuitTemplateInfo | null {
    return this.detailed(id)
  }
}

const key = { id: int32, suitId: idOf('treasureSuitTemplateList'), quality: uint8 }

const detail = {
  /** The item that activates and upgrades the piece. */
  needItemId: idOf('itemtemplateList'),
  /** The one property that the piece gives. */
  fixProp: idOf('propertyTemplateList', uint8),
}

export class TreasureTemplateInfo extends rowOf(key, detail) {
  get itemTempInfo(): ItemTemplateInfo | null {
    return configHub.itemtemplateList.getTemp(this.needItemId)
  }

  get propertyTempInfo(): PropertyTemplateInfo | null {
    return configHub.propertyTemplateList.getInfo(this.fixProp)
  }
}

export class TreasureTemplateList extends listOf(TreasureTemplateInfo) {
  private readonly byQuality = this.groupBy(row => row.quality)
  private readonly bySuit = this.groupBy(row => row.suitId)

  getTemp(id: number): TreasureTemplateInfo | null {
    return this.detailed(id)
  }

  getAllList(): TreasureTemplateInfo[] {
    return this.getAll()
  }

  getListByQuality(quality: number): TreasureTemplateInfo[] {
    return this.allDetailed(this.byQuality.get(quality))
  }

  getListBySuitId(suitId: number): TreasureTemplateInfo[] {
    return this.allDetailed(this.bySuit.get(suitId))
  }

  getTempByItemId(itemId: number): TreasureTemplateInfo | undefined {
    // Searches the whole list and takes the first piece that uses the item; undefined for an item
    // that is no treasure.
    return this.getAllList().find(row => row.needItemId === itemId)
  }
}

/** Cost and property value of the pieces of a quality at a level. */
export class TreasureUpTemplateInfo extends rowOf({ quality: uint8, level: int32 }, { needItemCount: int16, fight: int32 }) {}

export class TreasureUpTemplateList extends listOf(TreasureUpTemplateInfo) {
  getTemp(quality: number, level: number): TreasureUpTemplateInfo | null {
    // Level 0 means not active and has neither cost nor value; the first row is that of level 1.
    return level === 0 ? null : this.detailed(upKey(quality, level))
  }

  /**
   * Rows must be stored under the same key that getTemp builds, or lookups would miss them.
   */
  protected override keyOf(row: TreasureUpTemplateInfo): number {
    return upKey(row.quality, row.level)
  }
}

/**
 * Quality 4 at level 2 gives 4002. Levels have to stay below 1000, since level 1000 of quality 4
 * would equal level 0 of quality 5.
 */
const upKey = (quality: number, level: number) => quality * 1000 + level
