import { ItemId as I, PayType } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { ShopTemplateInfo } from '#features/shops/shop/shopTemplateList'
import { gemId } from '../gear/gems'
import { ringId } from '../gear/rings'
import { Honour } from '../growth/honours'
import { gateOf } from '../home/systems'
import { Box } from '../items/boxes'
import { POTION } from '../items/growth'
import { fragmentOf, universalFragment } from '../items/heroes'
import { Frame } from '../leader/looks'
import { cardOf } from '../rules'
import { priceOf, worthOf } from '../worth'

type Row = StoredRow<typeof ShopTemplateInfo>
type Goods = [itemTmpId: number, itemAmount: number, price: number, amount: number, more?: Partial<Row>]

const rows: Row[] = []

/** Limit types: purchases are reset every day, week or month, or never. */
const [NONE, DAY, WEEK, MONTH, FOR_GOOD] = [0, 1, 2, 3, 4]

/** The goods of a shop by number, which is also their order. Purchases and automatic ones are saved by it: a new one gets the next. */
function shelf(shopId: number, payType: number, limitType: number, list: Readonly<Record<number, Goods>>): void {
  for (const [number, [itemTmpId, itemAmount, price, amount, more]] of Object.entries(list)) {
    rows.push({
      id: shopId * 100 + Number(number), shopId, pageType: 1, itemTmpId, amount, itemAmount, payType, price, oldPrice: price,
      maxSingleBuy: amount, clientSort: Number(number), discountId: 0, limitType, needVip: 0, openDays: 1, needGate: 0,
      ...more,
    })
  }
}

/** Without a limit, goods cost a quarter more than in the daily shop. */
const anyTime = (itemId: number, count: number): Goods => [itemId, count, Math.round(worthOf(itemId) * count * 1.25), 9999]
// Goods that other screens sell. The code knows their ids.
shelf(11, PayType.Gold, NONE, {
  1: [I.SILVEREGG_TEMPLATE_ID, 1, 10, 9999],
  2: anyTime(I.GLODEGG_TEMPLATE_ID, 1),
  3: anyTime(I.WISH_BOX_CARD, 1),
  4: [I.GOURMET_CANDY, 1, 30, 9999],
  5: [1204002, 1, 80, 9999],
  6: [I.ARENA_ITEMID_ID, 1, 20, 9999],
  7: anyTime(I.EQUIP_STONE, 1000),
  8: anyTime(I.STAGE_STONE_TEMPLATE_ID, 100),
})

/** Goods at their worth in diamonds. */
const sold = (itemId: number, count: number, amount: number, more?: Partial<Row>): Goods =>
  [itemId, count, priceOf([[itemId, count]]), amount, more]
/** A fifth cheaper. `discountId` is the tenths of the price that are left. */
const onSale = ([itemId, count, oldPrice, amount, more]: Goods): Goods =>
  [itemId, count, Math.round(oldPrice * 0.8), amount, { ...more, oldPrice, discountId: 8 }]
/** For players who have reached the gate that opens a panel. */
const since = (panel: Parameters<typeof gateOf>[0]) => ({ needGate: gateOf(panel) })
/** The first hour, until the last lesson, gives as much copper and stones as it needs. */
const later = since('titlePanel')
shelf(1, PayType.Gold, DAY, {
  1: onSale(sold(I.STAGE_STONE_TEMPLATE_ID, 1000, 3, later)),
  2: sold(I.EQUIP_STONE, 8000, 5, later),
  3: sold(I.XILIAN_STONE_TEMPLATE_ID, 100, 5),
  4: onSale(sold(I.WISH_BOX_CARD, 1, 5)),
  5: onSale(sold(I.GLODEGG_TEMPLATE_ID, 1, 5)),
  6: sold(I.STARPATTERN_CHOUJIANG_ID, 1, 5, since('starPatternTabView')),
  7: sold(universalFragment(4), 50, 2),
  8: sold(universalFragment(5), 50, 2, { needVip: 3 }),
  9: sold(Box.gems, 1, 3),
  10: sold(Box.copper, 1, 10, later),
  11: [1211001, 10, 60, 5, since('talentMainPanel')],
  12: [I.CLEAR_CRASS_DRUG, 1, 40, 5, { openDays: 3 }],
  13: [Box.stones, 1, 100, 3, later],
  14: [Box.rings, 1, 40, 5, since('ringEquipPanel')],
  15: [Box.leaderGear, 1, 60, 5, since('leaderEquipOpenTabView')],
  16: [1318001, 1, 80, 2, since('skipGatePanel')],
  17: sold(universalFragment(3), 50, 2),
})
// The shops of clubs and of the arena (2 and 3) have no screen, so they have no goods, and their coins are not given.
shelf(4, PayType.TenTemples, DAY, {
  1: [fragmentOf(126), 2, 500, 3],
  2: [fragmentOf(129), 2, 500, 3],
  3: [fragmentOf(131), 2, 500, 3],
  4: [ringId(0, 3), 1, 600, 2],
  5: [ringId(1, 4), 1, 1800, 1],
  6: [I.XILIAN_STONE_TEMPLATE_ID, 100, 200, 5],
  7: [I.STAGE_STONE_TEMPLATE_ID, 300, 150, 5],
  8: [I.STARPATTERN_CHOUJIANG_ID, 1, 300, 3],
  9: [Box.elves, 1, 300, 3, since('elfMainPanel')],
  10: [Box.collection, 1, 250, 3, since('collectionMainPanel')],
  11: [Box.soulStones, 1, 100, 5, since('elfSoulStoneTabView')],
  12: [Box.mountGear, 1, 80, 3, since('mountEquipTabView')],
  13: [Box.wingGear, 1, 80, 3, since('wingEquipTabView')],
  14: [1301003, 1, 150, 2],
  15: [1301004, 1, 150, 2],
  16: [1301005, 1, 150, 2],
  // Artifacts come first, since players who lack one are sent to this shop.
  17: [1401003, 1, 300, 2, { clientSort: 0 }],
  18: [1401006, 1, 800, 1, { clientSort: 0 }],
})
shelf(5, PayType.Valor, WEEK, {
  1: [universalFragment(6), 2, 900, 5],
  2: [universalFragment(5), 3, 500, 10],
  3: [I.GLODEGG_TEMPLATE_ID, 1, 250, 10],
  4: [I.VALOR_TICKET, 1, 60, 20],
  5: [Box.heroes, 1, 800, 3],
  6: [I.TITLE_ITEM_ID, 5, 200, 10],
  7: [cardOf(152), 1, 6000, 1, since('heroLinkPanel')],
  8: [Box.artifacts, 1, 12_000, 1, { limitType: MONTH }],
  9: [Box.fineLeaderGear, 1, 1500, 3],
  10: [Box.skinChoice, 1, 9000, 1],
  11: [Honour.popular, 1, 1500, 1],
})
const pattern = (type: number): Goods => [1404000 + type, 1, 60 + (type % 20) * 30, 20]
shelf(6, PayType.XinWen, WEEK, {
  1: pattern(1),
  2: pattern(21),
  3: pattern(41),
  4: pattern(2),
  5: pattern(22),
  6: pattern(42),
  7: pattern(5),
  8: pattern(25),
  9: pattern(45),
  10: pattern(6),
  11: pattern(26),
  12: pattern(46),
  13: [Frame.stars, 1, 1200, 1, { limitType: FOR_GOOD }],
})
// Goods of the three mystery shops in the leader copy.
for (const [shop, count, price] of [[7, 1, 20], [8, 2, 36], [9, 3, 50]]) {
  const potion = (id: number): Goods => [id, count * POTION.together, price, 1]
  const mark = (id: number): Goods => [id, count, price * 3, 1]
  shelf(shop, PayType.Gold, DAY, {
    1: [I.Leader_Copy_Hp_Drug, count, price, 1],
    2: potion(1317002),
    3: potion(1317003),
    4: potion(1317004),
    5: mark(1317005),
    6: mark(1317006),
    7: mark(1317007),
  })
}
const forCoins = (itemId: number, count: number, amount: number): Goods =>
  [itemId, count, priceOf([[itemId, count]], 100, I.FARM_COIN_ID), amount]
shelf(12, PayType.Farm, WEEK, {
  1: forCoins(universalFragment(5), 10, 10),
  2: forCoins(I.ELF_LEVEL_ITEM_ID, 10, 20),
  3: forCoins(1310001, 10, 20),
  4: forCoins(1311001, 10, 20),
  5: forCoins(I.STAGE_STONE_TEMPLATE_ID, 1500, 10),
  6: forCoins(Box.fineMountGear, 1, 3),
  7: forCoins(Box.fineWingGear, 1, 3),
})
shelf(13, PayType.Balance, WEEK, {
  1: [universalFragment(6), 5, 100, 2],
  2: [Box.heroChoice, 1, 300, 1],
  3: [I.GLODEGG_TEMPLATE_ID, 10, 150, 2],
  4: [I.WISH_BOX_CARD, 10, 125, 2],
  5: [Box.gemChoice, 1, 75, 5],
  6: [1314001, 20, 50, 5],
  7: [Frame.waves, 1, 2000, 1, { limitType: FOR_GOOD }],
  8: [Box.lookChoice, 1, 900, 1, { limitType: MONTH }],
  9: [1318002, 1, 500, 2],
})
shelf(14, PayType.PointsCoin, WEEK, {
  1: [universalFragment(5), 5, 100, 5],
  2: [I.WISH_BOX_CARD, 5, 80, 5],
  3: [I.XILIAN_STONE_TEMPLATE_ID, 400, 60, 5],
  4: [Box.materialChoice, 1, 30, 10],
  5: [I.ELF_LEVEL_ITEM_ID, 50, 80, 5],
  6: [gemId(1, 2), 1, 40, 5],
  7: [gemId(2, 2), 1, 40, 5],
  8: [1505001, 1, 200, 1],
  9: [1505002, 1, 900, 1],
})

export const shopGoods: readonly Row[] = rows
