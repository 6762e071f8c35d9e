import { ShopConditionTemplateInfo } from '#features/shops/shop/shopConditionTemplateList'
import { gateOf } from '../home/systems'
import { grid } from '../sample'

// The balance shop has no row, since a VIP level opens it earlier.
export default grid(ShopConditionTemplateInfo, ['shopId', 'minGate'], [
  [1, gateOf('normalShopPanel')], [4, gateOf('tenTemplesPanel')], [5, gateOf('valorBattleShopPanel')],
  [6, gateOf('xinWenShopPanel')], [14, gateOf('pointsShopPanel')],
], { pageType: 1, maxGate: 0 })
