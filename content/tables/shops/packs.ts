import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { HOUR_SEC } from '#core/time/durations'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { PackType as T } from '#features/payments/pack/packType.table'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import type { MadeGiftTemplateInfo } from '#features/shops/offers/madeGiftTemplateList'
import type { TimeLimitGiftTemplateInfo } from '#features/shops/offers/timeLimitGiftTemplateList'
import type { XinshouTehuiTemplateInfo } from '#features/shops/offers/xinshouTehuiTemplateList'
import { awards, type Goods } from '../awards'
import { gemId } from '../gear/gems'
import { Box } from '../items/boxes'
import { fragmentOf, universalFragment } from '../items/heroes'
import { stoneSet } from '../leader/elves'
import { Kind } from '../leader/looks'
import { gearSet } from '../leader/wardrobe'
import { inWords } from '../numerals'
import { BUNDLE_DAYS, cardOf, FIRST_PAY_HERO } from '../rules'
import { say } from '../texts'
import { boughtFor, countFor, rebateOf } from '../worth'
import { sell } from './products'

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH, GLODEGG_TEMPLATE_ID: EGG } = I

type Pack = StoredRow<typeof PayGiftTemplateInfo>
const packs: Pack[] = []

const { Type_DailyDeal: DEAL, Type_FirstDealBundle: BUNDLE, Type_SecondDealBundle: BIG_BUNDLE, Type_FirstRecharge: FIRST, Type_ChaozhiGift: VALUE } = R

/** Purchases are saved by type and `index`, so a new pack gets the next one of its type. */
function pack(type: number, index: number, payType: number, needRecharge: number, name: string, goods: Goods[], more: Partial<Pack> = {}): void {
  sell(payType, needRecharge, name)
  packs.push({
    id: type * 100 + index, type, minOpenDay: 0, maxOpenDay: 9999, payType, getIndex: index, needRecharge, index, limitCount: 1,
    icon: 'presentBlue', iconAtlas: 'items/items', name, roleId: 0, awardList: awards(...goods),
    ...more,
  })
}

const yuan = (price: number) => `${inWords(price / 100)}元好礼`
pack(T.DailyDeal, 1, DEAL, 0,    '每日免费', [[GOLD, 20], [COPPER, 10_000]], { icon: 'chestWood' })
pack(T.DailyDeal, 2, DEAL, 100,  yuan(100), [[GOLD, 30], [WISH, 1]])
pack(T.DailyDeal, 3, DEAL, 300,  yuan(300), [[GOLD, 60], [EQUIP, boughtFor(2, EQUIP)], [COPPER, boughtFor(1, COPPER)]], { icon: 'presentViolet' })
pack(T.DailyDeal, 4, DEAL, 600,  yuan(600), [[GOLD, 100], [STAGE, boughtFor(3, STAGE)], [EGG, 1]], { icon: 'present' })
pack(T.DailyDeal, 5, DEAL, 1200, '许愿好礼', [[GOLD, 120], [WISH, boughtFor(12, WISH)], [COPPER, boughtFor(1, COPPER)]], { icon: 'scroll' })
pack(T.DailyDeal, 6, DEAL, 1800, '英雄好礼', [[GOLD, 180], [universalFragment(5), 30], [EGG, 2]], { icon: 'gemRuby' })
pack(T.DailyDeal, 7, BUNDLE,     3000, '每日一键购', [[GOLD, 200], [WISH, 2]])
pack(T.DailyDeal, 8, BIG_BUNDLE, 16_800, `${inWords(BUNDLE_DAYS)}日一键购`, [[WISH, 14], [GOLD, 1400]])

const pages: [type: number, family: number, word: string, scale: number][] = [
  [T.Day_LimitGift, R.Type_DayLimitGift, '每日', 1],
  [T.Week_LimitGift, R.Type_WeekLimitGift, '每周', 3],
  [T.Month_ayLimitGift, R.Type_MonthLimitGift, '每月', 8],
]
for (const [type, family, word, scale] of pages) {
  pack(type, 1, family, 0,            `${word}赠礼`,   [[GOLD, 30 * scale], [COPPER, 20_000 * scale]])
  pack(type, 2, family, 600 * scale,  `${word}进阶包`, [[STAGE, boughtFor(6 * scale, STAGE)], [GOLD, 60 * scale]], { limitCount: 2 })
  pack(type, 3, family, 1200 * scale, `${word}许愿包`, [[WISH, boughtFor(12 * scale, WISH)], [GOLD, 120 * scale]], { limitCount: 2 })
  pack(type, 4, family, 3000 * scale, `${word}英雄包`, [[universalFragment(5), boughtFor(30 * scale, universalFragment(5))], [GOLD, 300 * scale]], { limitCount: 3 })
  pack(type, 5, family, 6800 * scale, `${word}神器包`, [[EGG, boughtFor(34 * scale, EGG)], [EQUIP, boughtFor(34 * scale, EQUIP)], [GOLD, 680 * scale]], { limitCount: 3 })
  pack(type, 6, family, 7800 * scale, `${word}豪华包`, [[WISH, boughtFor(40 * scale, WISH)], [STAGE, boughtFor(20 * scale, STAGE)], [COPPER, boughtFor(18 * scale, COPPER)], [GOLD, 780 * scale]])
}

const first = { roleId: FIRST_PAY_HERO, icon: 'presentViolet', index: 1 }
pack(T.First_Recharge, 1, FIRST, 600, '首充第一天', [[cardOf(FIRST_PAY_HERO), 1], [universalFragment(5), 40], [GOLD, 200], [WISH, 5]], first)
pack(T.First_Recharge, 2, FIRST, 600, '首充第二天', [[fragmentOf(FIRST_PAY_HERO), 10], [EGG, 3], [STAGE, boughtFor(3, STAGE)]], first)
pack(T.First_Recharge, 3, FIRST, 600, '首充第三天', [[fragmentOf(FIRST_PAY_HERO), 10], [EGG, 5], [Box.heroes, 1]], first)

for (const [i, [price, role]] of [[100, 142], [600, 142], [1200, 143]].entries())
  pack(T.Chaozhi_GIft, i + 1, VALUE, price, `超值礼包·${i + 1}`, [[fragmentOf(role), 10], [GOLD, price / 5], [STAGE, boughtFor(i + 1, STAGE)]], { roleId: role })
const pigs = [[600, 114, 6050, 'saving'], [1800, 114, 6050, 'saving'], [3000, 126, 6051, 'fortune'], [6800, 126, 6051, 'fortune']] as const
for (const [i, [price, role, figure, title]] of pigs.entries())
  pack(T.Pig_Gift, i + 1, R.Type_PigGift, price, `小猪存钱罐·${i + 1}`, [[fragmentOf(role), 5 * (i + 1)], [GOLD, price / 4], [COPPER, 1_000_000 * (i + 1)], [WISH, 2 * (i + 1)]], { icon: '', iconAtlas: `${role}|${figure}|${title}` })
pack(T.HeroTehui_Gift, 1, R.Type_HeroTehui, 3000, '英雄特惠', [[cardOf(133), 1], [fragmentOf(133), 10], [GOLD, 300], [WISH, 10], [STAGE, boughtFor(5, STAGE)], [COPPER, boughtFor(5, COPPER)]], { getIndex: 0, roleId: 133 })
/** Most players have drawn the hero before. So there are fragments, too, as many as make the pack worth its price even then. */
const TWIN: Goods = [fragmentOf(162), boughtFor(52, universalFragment(5))]
pack(T.NewHero_Gift, 1, R.Type_ShuangziHero,    6800,  '双子·英雄', [[cardOf(162), 1], TWIN, [GOLD, 680]], { index: 1, roleId: 162 })
pack(T.NewHero_Gift, 2, R.Type_ShuangziFashion, 6800,  '双子·皮肤', [[1100161, 1], [cardOf(161), 1], [GOLD, 680]], { index: 1, roleId: 161 })
pack(T.NewHero_Gift, 3, R.Type_ShuangziAll,     12800, '双子·珍藏', [[cardOf(162), 1], TWIN, [1100161, 1], [cardOf(161), 1], [GOLD, 1360]], { index: 1, roleId: 162 })
pack(T.GardenGift, 1, R.Type_GardenGift, 3000, '花园礼包', [[I.LIAN_DAO_ID, 60], [I.CLEAR_CRASS_CAR, 5], [I.RESEARCH_ITEM_ID, 500]])
/** Each stage has a whole set, which can be put on at once. The next stage has a better one. */
const sales: [type: number, family: number, name: string, setOf: (stage: number) => number[]][] = [
  [12, R.Type_MountSale, '坐骑特卖', stage => gearSet(Kind.mount, 2 + stage)], [13, R.Type_HeroEquipSale, '装备特卖', stage => gearSet(Kind.leader, 2 + stage)],
  [14, R.Type_WingSale, '羽翼特卖', stage => gearSet(Kind.wing, 2 + stage)], [15, R.Type_ElfSale, '精灵特卖', stage => stoneSet(1 + stage)],
]
for (const [type, family, name, setOf] of sales)
  for (const [i, price] of [600, 1800, 3000].entries()) pack(type, i + 1, family, price, `${name}·第${i + 1}档`, setOf(i + 1).map((id): Goods => [id, 1]))

export const payPacks: readonly Pack[] = packs

const OFFER_HOURS = 2
/** Offers that open in certain situations: an item, and diamonds. Three of them are for currencies that the player needs. */
export const limitedOffers = ([
  [101, 1, 6,  '闯关助力',   STAGE,  120], [102, 1, 30, '英雄集结',   universalFragment(5), 600],
  [103, 2, 6,  '铜币告急',   COPPER, 60],  [104, 2, 12, '进阶石告急', STAGE, 120],              [105, 2, 6, '强化石告急', EQUIP, 60],
] as const).map(([id, type, yuan, name, item, gold]): StoredRow<typeof TimeLimitGiftTemplateInfo> => {
  const goods: Goods[] = [[item, boughtFor(yuan, item)], [GOLD, gold]]
  return {
    id, type, price: sell(R.Type_LimitGift_Type, yuan * 100, name), condition: String(id), limit: 1, duration: OFFER_HOURS * HOUR_SEC,
    percentage: rebateOf(goods, yuan), descript: String(say(`${name}！礼包只留${inWords(OFFER_HOURS)}小时。`)), awards: awards(...goods),
  }
})

export const NEWBIE_DAYS = 7
/** Packs of the first days. Each day has three for diamonds and two for money. */
export const newbieDeals: StoredRow<typeof XinshouTehuiTemplateInfo>[] = Array.from({ length: NEWBIE_DAYS }, (_, i) => {
  const day = i + 1
  const common = { minOpenDay: 1, maxOpenDay: 9999, day }
  const [gold, money] = [day * 2 - 1, day * 2]
  return [
    { ...common, rechargeType: 1, name: `第${day}天·强化礼包`, index: gold, price: 60 * day, limitCount: 2, awardList: awards([STAGE, countFor(8 * day ** 2, STAGE)], [EQUIP, countFor(5 * day ** 2, EQUIP)]) },
    { ...common, rechargeType: 1, name: `第${day}天·招募礼包`, index: 14 + day, price: 180 * day, limitCount: 1, awardList: awards([WISH, 2 * day], [EGG, 2 * day], [COPPER, 20_000 * day]) },
    { ...common, rechargeType: 2, name: `第${day}天·特惠礼包`, index: money, price: sell(R.Type_XinshouTehui, 600 * day, `第${day}天·特惠礼包`, { sort: money }), limitCount: 1, awardList: awards([WISH, 3 * day], [universalFragment(4), 20 * day], [GOLD, 60 * day]) },
    { ...common, rechargeType: 1, name: `第${day}天·成长礼包`, index: 21 + day, price: 300 * day, limitCount: 1, awardList: awards([universalFragment(4), 60 * day], [STAGE, countFor(16 * day ** 2, STAGE)], [COPPER, countFor(10 * day ** 2, COPPER)]) },
    { ...common, rechargeType: 2, name: `第${day}天·豪华礼包`, index: 28 + day, price: sell(R.Type_XinshouTehui, 6800, `第${day}天·豪华礼包`, { sort: 28 + day }), limitCount: 1, awardList: awards([universalFragment(5), 50 + 10 * day], [WISH, 20], [GOLD, 680]) },
  ]
}).flat()

/** Awards that can be chosen, by key. The first place of a pack has only one. */
export const choices: [key: number, ...Goods[]][] = [
  [1, [GOLD, 300]],
  [4, [GOLD, 360]], [5, [GOLD, 600]], [6, [GOLD, 900]], [7, [GOLD, 1800]], [8, [GOLD, 3600]],
  [2, [WISH, 5], [EGG, 5], [I.STARPATTERN_CHOUJIANG_ID, 4], [EQUIP, countFor(200, EQUIP)], [COPPER, countFor(200, COPPER)], [universalFragment(4), countFor(200, universalFragment(4))]],
  [3, [universalFragment(5), 40], [gemId(1, 4), 1], [gemId(2, 4), 1], [STAGE, countFor(320, STAGE)], [Box.gems, 4], [I.ELF_LEVEL_ITEM_ID, 100]],
]
export const madePacks: StoredRow<typeof MadeGiftTemplateInfo>[] = ([
  [1, '体验礼包', 0], [2, '心意礼包', 600], [3, '豪华礼包', 1800], [4, '至尊礼包', 3000], [5, '典藏礼包', 6800], [6, '传说礼包', 12_800],
] as const).map(([id, name, price], i) => ({
  id, type: A.Type_MadeGift, name: `${price ? `${price / 100}元` : '免费'}${name}`, desc: '', limitNum: 1 + i,
  condition: price ? `1,9999,${sell(R.Type_MadeGift, price, '自选礼包')}` : '',
  keyList: `1,${i === 0 ? 1 : 3 + i}|2,2${i < 2 ? '' : '|3,3'}`,
}))
