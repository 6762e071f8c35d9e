import { RechargeActivityTemplateInfo } from '#features/activities/welfare/rechargeActivityTemplateList'
import { grid } from '../sample'
import { DAY_RECHARGE } from './passes'

const [BY_DAYS, LIMITED_SKIN] = [1, 2]

export default grid(RechargeActivityTemplateInfo, ['type', 'priceType', 'needRecharge', 'day', 'minDay', 'maxDay'], [
  [BY_DAYS,      1, DAY_RECHARGE, 1, 1, 9999],
  [LIMITED_SKIN, 1, 6800,         1, 1, 15],
])
