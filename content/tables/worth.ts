import { ItemId as I } from '#config/items/itemId.table'
import type { Goods } from './awards'
import { Box } from './items/boxes'
import { universalFragment } from './items/heroes'

// What goods are worth in diamonds. Shops, sales and packs take prices and amounts from here, see "The pace" in docs/features.md.

const WORTH: Readonly<Record<number, number>> = {
  [I.MONEY_ITEMID_GOLD]: 1, [I.MONEY_ITEMID_COOPER]: 1 / 50_000,
  // draws
  [I.SILVEREGG_TEMPLATE_ID]: 10, [I.WISH_BOX_CARD]: 40, [I.GLODEGG_TEMPLATE_ID]: 48, [I.STARPATTERN_CHOUJIANG_ID]: 50, [I.DOU_CAT_BANG]: 40, 1500002: 80,
  [I.Mount_TreasureLottery_ID]: 40, [I.Wing_TreasureLottery_ID]: 40, [I.Elf_TreasureLottery_ID]: 40,
  // A wish gives 7 or 8 fragments of legendary heroes.
  [universalFragment(3)]: 1, [universalFragment(4)]: 3, [universalFragment(5)]: 8, [universalFragment(6)]: 25,
  // materials and tickets
  [I.STAGE_STONE_TEMPLATE_ID]: 2.4, [I.EQUIP_STONE]: 0.4, [I.XILIAN_STONE_TEMPLATE_ID]: 0.5, [Box.gems]: 80, [Box.copper]: 0.4, 1301002: 27, 1310002: 16, [I.FARM_AFK_ITEM_ID]: 40,
  [I.ELF_LEVEL_ITEM_ID]: 2.4, 1310001: 2, 1311001: 2, [Box.fineMountGear]: 200, [Box.fineWingGear]: 200,
  [I.FARM_COIN_ID]: 1 / 20,
}
/** A pack for money gives ten diamonds for each yuan, and goods worth this many more. */
const GOODS_PER_YUAN = 20

export function worthOf(itemId: number): number {
  const worth = WORTH[itemId]
  if (!worth) throw new Error(`item ${itemId} has no worth in diamonds`)
  return worth
}

/** What a sale costs in diamonds or another money: some percent of its worth, in tens. */
export const priceOf = (goods: readonly Goods[], percent = 100, money: number = I.MONEY_ITEMID_GOLD): number => {
  const worth = goods.reduce((sum, [itemId, count]) => sum + worthOf(itemId) * count, 0)
  return Math.max(10, Math.round((worth / worthOf(money)) * (percent / 1000)) * 10)
}

/** How many of an item come with a pack for this many yuan, if it holds no other goods. */
export const boughtFor = (yuan: number, itemId: number): number => Math.max(1, Math.round((yuan * GOODS_PER_YUAN) / worthOf(itemId)))
