import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { RoleShapeShopTemplateInfo } from '#features/growth/outfit/roleShapeShopTemplateList'
import { SaleType } from '#features/growth/outfit/saleType.table'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import { awards } from '../awards'
import { elves } from '../leader/elves'
import { Kind, looks } from '../leader/looks'
import { say } from '../texts'
import { sell } from './products'

/**
 * Price, name, copies, and how often it is sold in a round. The first three hold as many copies as a look has stars. The last one
 * is no longer sold, but who has paid for it still gets it.
 */
const TIERS = [[3000, '普通豪礼', 1, 1], [6800, '中级豪礼', 3, 1], [12800, '高级豪礼', 6, 1], [19800, '特级豪礼', 10, 0]] as const

/** A look of a kind, where rank 1 is the best one, with its items for both sexes and the count needed to activate it. */
function look(kind: number, rank = 1) {
  const { id, needItem } = looks.filter(({ type }) => type === kind).at(-rank)!
  return { id, items: needItem.split('|').map(need => Number(need.split(',')[0])), count: 1, what: '每升一星，全队属性都会提高' }
}
const elf = { id: elves.at(-1)!.id, items: [elves.at(-1)!.oneItemId], count: 40, what: '想和你一起去冒险' }

/** `id` is the id of the first tier. */
const CHAINS: [id: number, type: number, title: string, tiers: number, sold: typeof elf][] = [
  [101, SaleType.shape,    '月下新装', 4, look(Kind.outfit)],
  [111, SaleType.shape,    '春日盛装', 2, look(Kind.outfit, 2)],
  [201, SaleType.bullet,   '流光弹道', 3, look(Kind.bullet)],
  [301, SaleType.mount,    '传说坐骑', 3, look(Kind.mount)],
  [311, SaleType.mount,    '雪原来客', 2, look(Kind.mount, 2)],
  [401, SaleType.wing,     '暗夜羽翼', 3, look(Kind.wing)],
  [501, SaleType.jingling, '精灵之约', 3, elf],
]

export const outfitOffers: StoredRow<typeof RoleShapeShopTemplateInfo>[] = CHAINS.flatMap(([id, type, title, tiers, sold], chain) =>
  TIERS.slice(0, tiers).map(([price, tier, times, limitTimes], i) => ({
    id: id + i, preId: i && id + i - 1, type, price: sell(R.Type_XuanZhangTeMai, price, '绚装特卖'), index: chain * TIERS.length + i + 1,
    limitTimes, roleShapeId: sold.id, openDayMin: 1, descList: [say(title), say(sold.what), say(tier)].join(),
    awardList: awards(...sold.items.map((item): [number, number] => [item, sold.count * times]), [I.MONEY_ITEMID_GOLD, price / 10], [I.TITLE_ITEM_ID, 10 * times]),
  })),
)
