import { ItemId } from '#config/items/itemId.table'
import { awardItems, numbers, textIdText } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  /** Pages are sorted by the first number, the highest first. */
  condition: numbers(),
  /** In hundredths of the currency unit. */
  price: int32,
  limit: int8,
  duration: int32,
  descript: textIdText,
  /** The rebate that is shown in large digits. */
  percentage: int32,
  awards: awardItems,
}

/** A paid pack that the server offers for a limited time. */
export class TimeLimitGiftTemplateInfo extends rowOf({ id: int32, type: int8 }, detail) {}

export class TimeLimitGiftTemplateList extends listOf(TimeLimitGiftTemplateInfo) {
  readonly COOPER_ID = 103
  readonly STAGE_STON_ID = 104
  readonly EQUIP_STONE_ID = 105
  private readonly currencies: readonly (readonly [offerId: number, itemId: number])[] = [
    [this.COOPER_ID, ItemId.MONEY_ITEMID_COOPER],
    [this.STAGE_STON_ID, ItemId.STAGE_STONE_TEMPLATE_ID],
    [this.EQUIP_STONE_ID, ItemId.EQUIP_STONE],
  ]

  getItem(id: number): TimeLimitGiftTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): ReadonlyMap<number, TimeLimitGiftTemplateInfo> {
    return this.rows
  }

  getLimitGiftIdByItemId(itemId: number): number | undefined {
    return this.currencies.find(([, item]) => item === itemId)?.[0]
  }

  getItemIdByLimitGiftId(id: number): number | undefined {
    return this.currencies.find(([offer]) => offer === id)?.[1]
  }
}
