import { ItemId as I } from '#config/items/itemId.table'
import type { Goods } from './awards'
import { incomeWorth, rounded } from './growth/income'
import { Box, COPPER_BOX } from './items/boxes'
import { universalFragment } from './items/heroes'
import { HOURGLASS_COINS } from './ladders/farms'

// What goods are worth in diamonds. Shops, sales, packs and passes take prices and amounts from here, see "The pace" in
// docs/features.md.

const FARM_COIN = 1 / 20
const WORTH: Readonly<Record<number, number>> = {
  [I.MONEY_ITEMID_GOLD]: 1, [I.MONEY_ITEMID_COOPER]: incomeWorth(I.MONEY_ITEMID_COOPER), [Box.copper]: COPPER_BOX,
  // draws
  [I.SILVEREGG_TEMPLATE_ID]: 10, [I.WISH_BOX_CARD]: 40, [I.GLODEGG_TEMPLATE_ID]: 48, [I.STARPATTERN_CHOUJIANG_ID]: 50, [I.DOU_CAT_BANG]: 40, 1500002: 80,
  [I.Mount_TreasureLottery_ID]: 40, [I.Wing_TreasureLottery_ID]: 40, [I.Elf_TreasureLottery_ID]: 40,
  // A wish gives 7 or 8 fragments of legendary heroes.
  [universalFragment(3)]: 1, [universalFragment(4)]: 3, [universalFragment(5)]: 8, [universalFragment(6)]: 25,
  // materials and tickets
  [I.STAGE_STONE_TEMPLATE_ID]: incomeWorth(I.STAGE_STONE_TEMPLATE_ID), [I.EQUIP_STONE]: incomeWorth(I.EQUIP_STONE), [I.XILIAN_STONE_TEMPLATE_ID]: 0.5, [Box.gems]: 80,
  [I.ARENA_ITEMID_ID]: 20, 1301002: 27, 1310002: 16, [I.ELF_LEVEL_ITEM_ID]: 2.4, 1310001: 2, 1311001: 2, [Box.fineMountGear]: 200, [Box.fineWingGear]: 200,
  [I.FARM_COIN_ID]: FARM_COIN, [I.FARM_AFK_ITEM_ID]: HOURGLASS_COINS * FARM_COIN,
}
/** A pack for money gives ten diamonds for each yuan, and goods worth this many more. */
const [GOLD_PER_YUAN, GOODS_PER_YUAN] = [10, 20]

export function worthOf(itemId: number): number {
  const worth = WORTH[itemId]
  if (!worth) throw new Error(`item ${itemId} has no worth in diamonds`)
  return worth
}
const sumOf = (goods: readonly Goods[]) => goods.reduce((sum, [itemId, count]) => sum + worthOf(itemId) * count, 0)

/** What a sale costs in diamonds or another money: some percent of its worth, in tens. */
export const priceOf = (goods: readonly Goods[], percent = 100, money: number = I.MONEY_ITEMID_GOLD): number =>
  Math.max(10, Math.round((sumOf(goods) / worthOf(money)) * (percent / 1000)) * 10)

/** As many of an item as these diamonds are worth, in round numbers from a hundred on. */
export function countFor(diamonds: number, itemId: number): number {
  const count = diamonds / worthOf(itemId)
  return Math.max(1, Math.round(count < 100 ? count : rounded(count)))
}

/** How many of an item come with a pack for this many yuan, if it holds no other goods. */
export const boughtFor = (yuan: number, itemId: number): number => countFor(yuan * GOODS_PER_YUAN, itemId)

/** The worth of a pack in percent of the diamonds that its price buys. */
export const rebateOf = (goods: readonly Goods[], yuan: number): number => Math.round((sumOf(goods) * 10) / (yuan * GOLD_PER_YUAN)) * 10
