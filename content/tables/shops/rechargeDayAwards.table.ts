import { ItemId as I } from '#config/items/itemId.table'
import { RechargeActivityAwardTemplateInfo } from '#features/shops/recharge/rechargeActivityAwardTemplateList'
import { awards } from '../awards'
import { table } from '../sample'

const row = (type: number, day: number, awardList: string) => ({ type, priceType: 1, day, minDay: 0, maxDay: 9999, awardList })

export default table(RechargeActivityAwardTemplateInfo, [
  ...[1, 2, 3, 4, 5, 6, 7].map(day => row(1, day, awards([I.MONEY_ITEMID_GOLD, 60 * day], [I.WISH_BOX_CARD, day]))),
  row(2, 1, awards([1100151, 1], [I.MONEY_ITEMID_GOLD, 680])),
])
