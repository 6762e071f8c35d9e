import type { StoredRow } from '#config/templates/templateInfo'
import { RechargeFamily as F } from '#features/payments/recharge/rechargeFamily.table'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { GOLD_PER_UNIT } from '../rules'
import { PRICES } from './prices.table'

type Row = StoredRow<typeof RechargeTemplateInfo>
const nameOf = (family: number) => Object.entries(F).find(([, id]) => id === family)![0]

const sold: Row[] = []
/** All prices, until `sell` takes those that are on offer. An order under way for one that is left brings diamonds. */
const unsold = Object.entries(F).flatMap(([family, payType]) =>
  PRICES[family as keyof typeof F].map((price, place): Row => {
    const id = payType * 1000 + place + 1
    return {
      id, payType, agentId: 0, limit_count: 0, icon_id: '', start_openday: 0, end_openday: -1, sort: 0, productId: `cc.${id}`,
      price, yuanbao: 0, gift_yuanbao: 0, first_yuanbao: 0, name: '商品', description: '', award_num: 1,
      vip_exp: Math.round((price / 100) * GOLD_PER_UNIT), currency: 1, useDaiBi: 1, first_des: '',
    }
  }),
)

/**
 * Creates a payment product and returns its price in hundredths. Everything for sale creates its product here, so each price
 * exists only once in its family. Some screens know a product by its place among those of its family, in the order of these calls.
 */
export function sell(payType: number, price: number, name: string, more: Partial<Row> = {}): number {
  const family = sold.filter(row => row.payType === payType)
  if (price === 0 || (!more.sort && family.some(row => row.price === price))) return price
  const place = unsold.findIndex(row => row.payType === payType && row.price === price)
  if (place < 0) throw new Error(`prices.table.ts lacks ${price} for ${nameOf(payType)}, which sells "${name}"`)
  const [product] = unsold.splice(place, 1)
  sold.push({ ...product, name, end_openday: 9999, sort: family.length + 1, ...more })
  return price
}

export const allProducts = (): readonly Row[] => [...sold, ...unsold]

// Sorted by price, not by id.
for (const [price, gold, bonus] of [[600, 60, 6], [3000, 300, 40], [6800, 680, 110], [12800, 1280, 240], [19800, 1980, 430], [32800, 3280, 800], [64800, 6480, 1900], [1200, 120, 14], [9800, 980, 170]])
  sell(F.Type_Gold, price, `${gold}钻石`, { sort: price / 100, yuanbao: gold, gift_yuanbao: bonus, first_yuanbao: gold, description: `首充赠${gold}钻石`, first_des: `首次购买额外赠送${gold}钻石` })
for (const [price, count] of [[600, 6], [3000, 32], [6800, 75], [19800, 225], [64800, 760], [32800, 380]])
  sell(F.Type_DaiBi, price, `${count}代币券`, { sort: price / 100, useDaiBi: 0, yuanbao: count, first_yuanbao: count, description: `${count}代币券` })
export const idleSteps = [600, 1200, 3000].map(price => sell(F.Type_UpHookTime, price, '挂机时长提升'))
export const gatePasses = [3000, 6800, 12800].map((price, i) => sell(F.Type_GatePass, price, `通关战令·第${i + 1}期`))
sell(F.Type_ReservePlace, 1200, '援军位')
