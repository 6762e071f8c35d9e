import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { RoleShapeShopTemplateInfo } from '#features/growth/outfit/roleShapeShopTemplateList'
import { RechargeFamily as R } from '#features/shops/recharge/rechargeFamily.table'
import { awards } from '../awards'
import { elves } from '../leader/elves'
import { Kind, looks } from '../leader/looks'
import { say } from '../texts'
import { sell } from './products'

/** The best look of a kind. */
const best = (kind: number) => looks.filter(one => one.type === kind).at(-1)!
const TIERS = [[3000, '入门档', 1], [6800, '进阶档', 3], [12800, '豪华档', 6]] as const

/** By kind of sale: the look with its item. */
const SOLD = [
  ...[Kind.outfit, Kind.bullet, Kind.mount, Kind.wing].map(kind => ({ id: best(kind).id, item: Number(best(kind).needItem.split(',')[0]), what: '，升星提高全队属性' })),
  { id: elves.at(-1)!.id, item: I.ELF_LEVEL_ITEM_ID, what: '，与你一同冒险' },
]

export const outfitOffers: StoredRow<typeof RoleShapeShopTemplateInfo>[] = SOLD.flatMap(({ id: roleShapeId, item, what }, kind) =>
  TIERS.map(([price, tier, times], i) => ({
    id: (kind + 1) * 100 + i + 1, preId: i && (kind + 1) * 100 + i, type: kind + 1, price: sell(R.Type_XuanZhangTeMai, price, '绚装特卖'), index: kind * TIERS.length + i + 1, limitTimes: i + 1, roleShapeId, openDayMin: 1,
    awardList: awards([item, 10 * times], [I.MONEY_ITEMID_GOLD, price / 10]), descList: [say('限时绚装'), say(what), say(tier)].join(),
  })),
)
