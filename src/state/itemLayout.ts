import { type Codec, choose, type Infer, int8, int16, int32, list, record, string, uint8 } from '../core/layout'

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

/** The bag type of an item template, nothing for a template that is not in the item table. */
export type BagTypeOf = (templateId: number) => number | undefined

/** A whole item on the wire. Its own template names the bag type; `bagType` only stands in for an unknown one. */
export const wholeItem = (bagTypeOf: BagTypeOf, bagType: number) =>
  record({
    tempId: int32,
    details: choose<ItemDetails>(item => details[bagTypeOf(item.tempId) ?? bagType] ?? stack, 1),
  })

export type WholeItem = Infer<ReturnType<typeof wholeItem>>
