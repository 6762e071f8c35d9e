import { ItemId } from '#config/items/itemId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ShopType } from '#features/shops/shop/shopType'
import { configHub, dataHub } from '#hubs'
import type { LeaderCopyTemplateInfo } from './leaderCopyTemplateList'

export const BUFF_POTIONS: readonly number[] = [1317002, 1317003, 1317004]
/** In the order of their slots. */
export const POTIONS: readonly number[] = [ItemId.Leader_Copy_Hp_Drug, ...BUFF_POTIONS]
/** Skill items, which take effect as soon as they are won. */
export const SKILL_ITEMS: readonly number[] = [1317005, 1317006, 1317007]

export const MYSTERY_SHOPS: readonly number[] = [ShopType.Leader_Shop1, ShopType.Leader_Shop2, ShopType.Leader_Shop3]
export const SHOP_DOTS: readonly number[] = [RedDot.leaderShop1, RedDot.leaderShop2, RedDot.leaderShop3]

export const FULL_HP = 100
export const FULL_ENERGY = 1000
export const GetInfoKind = { run: 1, leaveShop: 2 } as const

/** The gate to fight next; after the last gate it stays the last one. */
export function nextGate(): LeaderCopyTemplateInfo | null {
  const gates = configHub.leaderCopyTemplateList
  return gates.getInfo(Math.min(dataHub.leaderCopyInfo.gateId + 1, gates.Max_Gate_Id))
}

export const gateTitle = (gate: number): string => `一战到底 第${gate}关`

/** Index of the first mystery shop with goods, or -1. */
export const firstStockedShop = (): number => MYSTERY_SHOPS.findIndex(shop => dataHub.shopInfo.getShopList(shop).length > 0)
