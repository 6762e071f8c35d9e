import { ItemId } from '#config/items/itemId.table'
import { PropertyId } from '#config/properties/propertyId.table'

/** Privileges of the mine's card. */
export const MinePrivilege = { autoDig: 118, moreSickles: 119, moreAwards: 120 } as const

/** The awards that research and the card raise, each with its research property. */
export const YIELD_PROPERTIES: Readonly<Record<number, number>> = {
  [ItemId.RESEARCH_ITEM_ID]: PropertyId.miningOre,
  [ItemId.MONEY_ITEMID_COOPER]: PropertyId.miningGold,
  [ItemId.MONEY_ITEMID_GOLD]: PropertyId.miningDiamond,
}

/** A player's research properties and card privileges. */
export interface MinePerks {
  research(propertyId: number): number
  /** 0 without the card. */
  privilege(id: number): number
}

export function raisedCount(itemId: number, count: number, perks: MinePerks): number {
  const property = YIELD_PROPERTIES[itemId]
  const bonus = property ? perks.research(property) + perks.privilege(MinePrivilege.moreAwards) : 0
  return Math.round((count * (10_000 + bonus)) / 10_000)
}

export const raisedSickleCap = (cap: number, perks: MinePerks): number =>
  cap + perks.research(PropertyId.miningSickleUpper) + perks.privilege(MinePrivilege.moreSickles)
