import { ItemId as I, PayType } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { BUFF_POTIONS } from '#features/dungeons/leaderCopy/leaderCopyRules'
import type { ShopTemplateInfo } from '#features/shops/shop/shopTemplateList'
import { gemId } from '../gear/gems'
import { ringId } from '../gear/rings'
import { Honour } from '../growth/honours'
import { gateOf } from '../home/systems'
import { Box } from '../items/boxes'
import { POTION } from '../items/growth'
import { cardOf, composed, fragmentOf, universalFragment } from '../items/heroes'
import { Frame } from '../leader/looks'
import { priceOf, worthOf } from '../worth'

type Row = StoredRow<typeof ShopTemplateInfo>
type Goods = [itemTmpId: number, itemAmount: number, price: number, amount: number, more?: Partial<Row>]

const rows: Row[] = []

/** Limit types: purchases are reset every day, week or month, or never. */
const [NONE, DAY, WEEK, MONTH, FOR_GOOD] = [0, 1, 2, 3, 4]

function shelf(shopId: number, payType: number, limitType: number, list: Goods[], first = shopId * 100 + 1): void {
  list.forEach(([itemTmpId, itemAmount, price, amount, more], i) => {
    const discountId = more?.oldPrice ? Math.max(1, Math.round((price / more.oldPrice) * 10)) : 0
    rows.push({
      id: first + i, shopId, pageType: 1, itemTmpId, amount, itemAmount, payType, price, oldPrice: price, maxSingleBuy: amount,
      clientSort: i + 1, discountId, limitType, needVip: 0, openDays: 1, needGate: 1,
      ...more,
    })
  })
}

const legends = composed(5)

/** Without a limit, goods cost a quarter more than in the daily shop. */
const anyTime = (itemId: number, count: number): Goods => [itemId, count, Math.round(worthOf(itemId) * count * 1.25), 9999]
// Goods that other screens sell. The code knows their ids.
shelf(11, PayType.Gold, NONE, [
  [I.SILVEREGG_TEMPLATE_ID, 1, 10, 9999], anyTime(I.GLODEGG_TEMPLATE_ID, 1), anyTime(I.WISH_BOX_CARD, 1), [I.GOURMET_CANDY, 1, 30, 9999],
  [1204002, 1, 80, 9999], [I.ARENA_ITEMID_ID, 1, 20, 9999], anyTime(I.EQUIP_STONE, 1000), anyTime(I.STAGE_STONE_TEMPLATE_ID, 100),
], 1101)

/** A number of goods at their worth in diamonds; with a `share` of less than 1 they are discounted. */
const sold = (itemId: number, count: number, amount: number, more: Partial<Row> = {}, share = 1): Goods => {
  const oldPrice = priceOf([[itemId, count]])
  return [itemId, count, Math.round(oldPrice * share), amount, share < 1 ? { ...more, oldPrice } : more]
}
/** The first hour, until the last lesson, gives as much copper and stones as it needs. */
const later = { needGate: gateOf('titlePanel') }
shelf(1, PayType.Gold, DAY, [
  sold(I.STAGE_STONE_TEMPLATE_ID, 1000, 3, later, 0.8), sold(I.EQUIP_STONE, 8000, 5, later), sold(I.XILIAN_STONE_TEMPLATE_ID, 100, 5), sold(I.WISH_BOX_CARD, 1, 5, {}, 0.8),
  sold(I.GLODEGG_TEMPLATE_ID, 1, 5, {}, 0.8), sold(I.STARPATTERN_CHOUJIANG_ID, 1, 5, { needGate: gateOf('starPatternTabView') }), sold(universalFragment(4), 50, 2), sold(universalFragment(5), 50, 2, { needVip: 3 }),
  sold(Box.gems, 1, 3), sold(Box.copper, 1, 10, later), [1211001, 10, 60, 5, { needGate: gateOf('talentMainPanel') }], [I.CLEAR_CRASS_DRUG, 1, 40, 5, { openDays: 3 }],
  [Box.stones, 1, 100, 3, later], [Box.rings, 1, 40, 5, { needGate: gateOf('ringEquipPanel') }], [Box.leaderGear, 1, 60, 5, { needGate: gateOf('leaderEquipOpenTabView') }], [1318001, 1, 80, 2, { needGate: 50 }], sold(universalFragment(3), 50, 2),
])
// The shops of clubs and of the arena (2 and 3) have no screen, so they have no goods, and their coins are not given.
shelf(4, PayType.TenTemples, DAY, [
  ...legends.slice(3, 6).map(({ role }): Goods => [fragmentOf(role), 2, 500, 3]), [ringId(0, 3), 1, 600, 2], [ringId(1, 4), 1, 1800, 1], [I.XILIAN_STONE_TEMPLATE_ID, 100, 200, 5], [I.STAGE_STONE_TEMPLATE_ID, 300, 150, 5], [I.STARPATTERN_CHOUJIANG_ID, 1, 300, 3],
  [Box.elves, 1, 300, 3, { needGate: gateOf('elfMainPanel') }], [Box.collection, 1, 250, 3, { needGate: gateOf('collectionMainPanel') }], [Box.soulStones, 1, 100, 5, { needGate: gateOf('elfSoulStoneTabView') }],
  [Box.mountGear, 1, 80, 3, { needGate: gateOf('mountEquipTabView') }], [Box.wingGear, 1, 80, 3, { needGate: gateOf('wingEquipTabView') }], ...[1301003, 1301004, 1301005].map((pass): Goods => [pass, 1, 150, 2]),
])
shelf(5, PayType.Valor, WEEK, [
  [universalFragment(6), 2, 900, 5], [universalFragment(5), 3, 500, 10], [I.GLODEGG_TEMPLATE_ID, 1, 250, 10], [I.VALOR_TICKET, 1, 60, 20], [Box.heroes, 1, 800, 3], [I.TITLE_ITEM_ID, 5, 200, 10],
  [cardOf(152), 1, 6000, 1, { needGate: gateOf('heroLinkPanel') }], [Box.artifacts, 1, 12_000, 1, { limitType: MONTH }], [Box.fineLeaderGear, 1, 1500, 3], [Box.skinChoice, 1, 9000, 1], [Honour.popular, 1, 1500, 1],
])
shelf(6, PayType.XinWen, WEEK, [...[1, 21, 41, 2, 22, 42, 5, 25, 45, 6, 26, 46].map((type): Goods => [1404000 + type, 1, 60 + (type % 20) * 30, 20]), [Frame.stars, 1, 1200, 1, { limitType: FOR_GOOD }]])
// Goods of the three mystery shops in the leader copy.
for (const [shop, count, price] of [[7, 1, 20], [8, 2, 36], [9, 3, 50]])
  shelf(shop, PayType.Gold, DAY, [[I.Leader_Copy_Hp_Drug, count, price, 1], ...BUFF_POTIONS.map((potion): Goods => [potion, count * POTION.together, price, 1]), ...[1317005, 1317006, 1317007].map((mark): Goods => [mark, count, price * 3, 1])])
const FARM_GOODS = [[universalFragment(5), 10, 10], [I.ELF_LEVEL_ITEM_ID, 10, 20], [1310001, 10, 20], [1311001, 10, 20], [I.STAGE_STONE_TEMPLATE_ID, 1500, 10], [Box.fineMountGear, 1, 3], [Box.fineWingGear, 1, 3]]
shelf(12, PayType.Farm, WEEK, FARM_GOODS.map(([itemId, count, amount]) => [itemId, count, priceOf([[itemId, count]], 100, I.FARM_COIN_ID), amount]))
shelf(13, PayType.Balance, WEEK, [[universalFragment(6), 5, 100, 2], [Box.heroChoice, 1, 300, 1], [I.GLODEGG_TEMPLATE_ID, 10, 150, 2], [I.WISH_BOX_CARD, 10, 125, 2], [Box.gemChoice, 1, 75, 5], [1314001, 20, 50, 5], [Frame.waves, 1, 2000, 1, { limitType: FOR_GOOD }], [Box.lookChoice, 1, 900, 1, { limitType: MONTH }], [1318002, 1, 500, 2]])
shelf(14, PayType.PointsCoin, WEEK, [[universalFragment(5), 5, 100, 5], [I.WISH_BOX_CARD, 5, 80, 5], [I.XILIAN_STONE_TEMPLATE_ID, 400, 60, 5], [Box.materialChoice, 1, 30, 10], [I.ELF_LEVEL_ITEM_ID, 50, 80, 5], [gemId(1, 2), 1, 40, 5], [gemId(2, 2), 1, 40, 5], [1505001, 1, 200, 1], [1505002, 1, 900, 1]])

export const shopGoods: readonly Row[] = rows
