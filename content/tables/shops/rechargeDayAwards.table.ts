import { ItemId as I } from '#config/items/itemId.table'
import { RechargeActivityAwardTemplateInfo } from '#features/activities/welfare/recharge/rechargeActivityAwardTemplateList'
import { awards, type Goods } from '../awards'
import { Box } from '../items/boxes'
import { universalFragment } from '../items/heroes'
import { table } from '../sample'

const row = (type: number, day: number, awardList: string) => ({ type, priceType: 1, day, minDay: 0, maxDay: 9999, awardList })

const bigPrizes: Record<number, Goods[]> = { 7: [[Box.heroes, 3]], 14: [[universalFragment(5), 50]] }

export default table(RechargeActivityAwardTemplateInfo, [
  ...Array.from({ length: 14 }, (_, i) => i + 1).map(day =>
    row(1, day, awards(...(bigPrizes[day] ?? []), [I.MONEY_ITEMID_GOLD, 60 * day], [I.WISH_BOX_CARD, day]))),
  row(2, 1, awards([1100101, 1], [I.MONEY_ITEMID_GOLD, 680])),
])
