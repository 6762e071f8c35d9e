import { type Codec, choose, type Infer, int8, int16, int32, list, record, string, uint8, uint32 } from '#core/binary/layout'
import { configHub } from '#hubs'

/** What follows an item's template id; the bag type decides which of these are there. */
export interface ItemDetails {
  count?: number
  level?: number
  exp?: number
  /** Place of a wardrobe piece, worn when above 0. */
  place?: number
  /** Role template of the hero that wears an artifact. */
  equippedHeroId?: number
  propertyStr?: string
  ringPropertyList?: number[]
}

/** What a fight or a walk has brought. */
export const awardList = list(int8, { itemId: int32, count: int32 })

const stack: Codec<ItemDetails> = record({ count: int32 })
const wardrobe: Codec<ItemDetails> = record({ count: int32, place: uint8, level: uint8 })

/** By bag type; all others are plain stacks. */
const details: Record<number, Codec<ItemDetails>> = {
  4: record({ count: int32, level: int16, exp: int16, propertyStr: string }),
  6: record({ level: int8, equippedHeroId: int32, count: int32 }),
  7: record({ ringPropertyList: list(uint8, int16) }),
  10: wardrobe,
  11: wardrobe,
  12: wardrobe,
}

/**
 * A whole item. The bag type of its template decides over the one that the message names; where no item table is
 * published, as on the server, both are the same anyway.
 */
export const wholeItem = (bagType: number) =>
  record({
    tempId: int32,
    details: choose<ItemDetails>(item => {
      const known = configHub?.itemtemplateList.getTemp(item.tempId)?.bag_type
      return details[known ?? bagType] ?? stack
    }, 1),
  })

export type WholeItem = Infer<ReturnType<typeof wholeItem>>

/** What a draw gave: heroes by role template, then items; kind 2 = converted from something the player had. */
export const awardBlock = (count: Codec<number>) =>
  record({ heroes: list(count, int32), items: list(count, { kind: int8, templateId: int32, count: uint32 }) })

export type AwardBlock = Infer<ReturnType<typeof awardBlock>>
