import { ShopConditionTemplateInfo } from '#features/shops/shop/shopConditionTemplateList'
import { grid } from '../sample'

export default grid(ShopConditionTemplateInfo, ['shopId', 'minGate'], [
  [1, 10],  [2, 20],  [3, 25],
  [4, 50],  [5, 70],  [6, 80],
  [12, 90], [13, 40], [14, 15],
], { pageType: 1, maxGate: 0 })
