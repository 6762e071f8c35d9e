import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { PrivilegeCardTemplateInfo } from '#features/activities/welfare/privilegeCardTemplateList'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import type { PrivilegeTemplateInfo } from '#features/shops/vip/privilegeTemplateList'
import type { VipTemplateInfo } from '#features/shops/vip/vipTemplateList'
import { awardIds, awards, type Goods } from '../awards'
import { Box } from '../items/boxes'
import { universalFragment } from '../items/heroes'
import { Kind } from '../leader/looks'
import { say } from '../texts'
import { boughtFor, countFor } from '../worth'
import { sell } from './products'

type Privilege = StoredRow<typeof PrivilegeTemplateInfo>
const rows: Privilege[] = []

/** Ids that the code refers to. */
const known = { gemCopyTries: 112, mineAuto: 118, mineSickles: 119, mineAwards: 120, oneKey: 225 }
function privilege(type: number, data: string | number, desc: string, id = 301 + rows.length): number {
  const same = rows.find(row => row.type === type && row.data === String(data))
  if (same) return same.id
  rows.push({ id, type, data: String(data), desc })
  return id
}

// VIP levels

const [COPPER, FREE_REFRESH, PAID_REFRESH, FRIENDS, BALANCE, SUPREME, FIRST_RESERVE] = [3, 4, 5, 6, 18, 19, 20]
/** Privilege types of the gem copy's card, of the mine's card, and of the one-key buttons. */
const [GEM_CARD, MINE_CARD, ONE_KEY_STAR_UP, ONE_KEY_BOOK, ONE_KEY_PATTERNS] = [8, 9, 11, 12, 13]
const reserveAt = [4, 7, 10, 13]

const granted = (level: number): number[] => [
  privilege(FREE_REFRESH, 1 + Math.floor(level / 3), `每日免费刷新商店${1 + Math.floor(level / 3)}次`),
  privilege(PAID_REFRESH, 5 + level * 2, `每日可用钻石刷新商店${5 + level * 2}次`),
  ...(level >= 1 ? [privilege(COPPER, level * 2, `每日可用钻石多兑换铜币${level * 2}次`)] : []),
  privilege(FRIENDS, 30 + level * 5, `好友上限提高至${30 + level * 5}人`),
  ...(level >= 5 ? [privilege(BALANCE, level - 4, `每日免费刷新贵族商店${level - 4}次`)] : []),
  ...reserveAt.flatMap((from, i) => (level >= from ? [privilege(FIRST_RESERVE + i, 1, `主角觉醒后，开启第${i + 2}个援军位`)] : [])),
]
const EXP = [60, 300, 680, 1280, 2000, 5000, 10_000, 20_000, 35_000, 50_000, 80_000, 120_000, 180_000, 260_000, 360_000, 480_000, 620_000, 800_000, 1_000_000, 1_250_000, 1_550_000, 1_900_000, 0]

export const vipLevels: StoredRow<typeof VipTemplateInfo>[] = EXP.map((exp, level) => {
  const now = granted(level)
  const before = level ? granted(level - 1) : []
  return {
    level, exp, price: 60 + level * 80, privilegeList: now.join('|'), addPrivilegeList: now.filter(id => !before.includes(id)).join('|'),
    awardList: awards([I.WISH_BOX_CARD, 2 + level], [I.GLODEGG_TEMPLATE_ID, 1 + level], [universalFragment(level < 8 ? 4 : 5), 5 + level], [I.MONEY_ITEMID_COOPER, boughtFor(level + 1, I.MONEY_ITEMID_COOPER)]),
  }
})

// Cards, in the order of their types

const days = (...goods: Goods[]) => [0, 9999, ...awardIds(...goods)].join(',')
/** Values of the cards that texts name as well. */
export const GEM_TRIES = 2
const [MINE_SICKLES, MINE_PERCENT] = [30, 10]
const [MONTH, WEEK] = [30, 7]
export const CardType = { gemCopy: 4, mine: 5, supreme: 6 } as const
type Card = StoredRow<typeof PrivilegeCardTemplateInfo>
const card = (type: number, family: number, price: number, name: string, effectDays: number, privileges: number[], desc: string, pay: Goods[], daily: Goods[], pretype = -1): Card => {
  if (price) sell(family, price, name)
  return { id: type, type, pretype, effectDays, privileges: privileges.join('|'), desc, payAward: pay.length ? days(...pay) : '', dailyAward: days(...daily) }
}

// The second product of the perpetual card has the discount price.
const perpetual = card(1, R.Type_Perpetual_Card, 32800, '永久卡', 0, [], '一次购买，永久有效;每日领取钻石、许愿卡与金蛋', [[I.MONEY_ITEMID_GOLD, 3280], [I.WISH_BOX_CARD, 10], [Box.heroes, 1]], [[I.MONEY_ITEMID_GOLD, 120], [I.WISH_BOX_CARD, 1], [I.GLODEGG_TEMPLATE_ID, 1]])
sell(R.Type_Perpetual_Card, 19800, '永久卡·限时特惠')

const tiers = [
  ['守护', 3000, 2], ['荣光', 6800, 4], ['星辉', 12800, 6], ['圣耀', 19800, 8], ['永恒', 32800, 10], ['至尊', 64800, 15],
] as const
const boosted = [Kind.outfit, Kind.wing, Kind.bullet, Kind.mount]
const boostNames = ['时装', '羽翼', '弹道', '坐骑']
const tierLines = tiers.map(([, , percent], i) => [
  ...boosted.map((kind, k) => privilege(SUPREME, `${kind},${percent * 100}`, `${boostNames[k]}属性提高${percent}%`)).slice(0, i + 1),
  ...(i >= 1 ? [privilege(ONE_KEY_STAR_UP, 1, '英雄可一键升星')] : []),
  ...(i >= 2 ? [privilege(ONE_KEY_BOOK, 1, '图鉴可一键领取'), privilege(ONE_KEY_PATTERNS, 1, '星纹可一键升星', known.oneKey)] : []),
])
const descOf = (id: number) => rows.find(row => row.id === id)!.desc!
const lineOf = (id: number) => say(descOf(id))
/** Lines that differ only in their value have the same subject, so they do not count as new. */
const subjectOf = (id: number) => descOf(id).slice(0, 4)

export const cards: Card[] = [
  perpetual,
  card(2, R.Type_Monthly_Card, 3000, '月卡', MONTH, [], `持续${MONTH}天;每日领取钻石与铜币`, [[I.MONEY_ITEMID_GOLD, 300], [I.GLODEGG_TEMPLATE_ID, 3], [Box.stones, 1]], [[I.MONEY_ITEMID_GOLD, 100], [I.MONEY_ITEMID_COOPER, countFor(100, I.MONEY_ITEMID_COOPER)]]),
  card(3, R.Type_weekly_Card, 1200, '周卡', WEEK, [], `持续${WEEK}天;每日领取许愿卡与强化石`, [[I.MONEY_ITEMID_GOLD, 120], [Box.copper, 3]], [[I.WISH_BOX_CARD, 1], [I.EQUIP_STONE, countFor(40, I.EQUIP_STONE)]]),
  card(0, 0, 0, '每日免费礼', 0, [], '每日免费领取', [], [[I.MONEY_ITEMID_GOLD, 20], [I.MONEY_ITEMID_COOPER, 10_000]]),
  card(CardType.gemCopy, R.Type_GemPerks, 3000, '宝石特权', MONTH, [privilege(GEM_CARD, GEM_TRIES, `宝石秘境每日额外探索${GEM_TRIES}次`, known.gemCopyTries)], `持续${MONTH}天;宝石秘境可自动探宝`, [[I.MONEY_ITEMID_GOLD, 300], [Box.gems, 5], [I.WISH_BOX_CARD, 5]], [[I.MONEY_ITEMID_GOLD, 30], [Box.gems, 1]]),
  card(CardType.mine, R.Type_GardenMonthlyCard, 6800, '花园月卡', MONTH, [
    privilege(MINE_CARD, 1, '开启自动采掘', known.mineAuto), privilege(MINE_CARD, MINE_SICKLES, `镰刀上限提高${MINE_SICKLES}`, known.mineSickles), privilege(MINE_CARD, MINE_PERCENT * 100, `采掘奖励提高${MINE_PERCENT}%`, known.mineAwards),
  ], `购买立得;每日领取;每日领取;解锁自动采掘;镰刀上限提高${MINE_SICKLES};矿石、铜币、钻石产量提高${MINE_PERCENT}%`, [[I.MONEY_ITEMID_GOLD, 680]], [[I.LIAN_DAO_ID, 10], [I.CLEAR_CRASS_DRUG, 1]]),
  ...tiers.map(([name, price], i) => {
    const fresh = tierLines[i].filter(id => !tierLines[i - 1]?.some(old => subjectOf(old) === subjectOf(id)))
    const gifts = [say(`每日领取${60 * (i + 1)}钻石`), say('赠送传说万能碎片')]
    return card(CardType.supreme + i, R.Type_SupremeONE + i, price, `至尊特权·${name}`, MONTH, tierLines[i], [...[...new Set([...fresh, ...tierLines[i]])].map(lineOf), ...gifts].join(';'),
      [[I.MONEY_ITEMID_GOLD, price / 10], [universalFragment(5), 5 * (i + 1)]], [[I.MONEY_ITEMID_GOLD, 60 * (i + 1)]], i ? CardType.supreme + i - 1 : -1)
  }),
]

export const cardDays = (type: number): number => cards.find(row => row.type === type)!.effectDays

export const privileges: readonly Privilege[] = rows
