import { ShopTemplateInfo } from '../../src/features/shops/shop/shopTemplateList'
import { table } from './sample'
import { shopGoods } from './shops/goods'

export default table(ShopTemplateInfo, shopGoods)
