import { RechargeTemplateInfo } from '../../src/features/shops/recharge/rechargeTemplateList'
import type { SampleTable } from './sample'
import { allProducts } from './shops/products'

// Other tables name their products while they are imported.
export default {
  row: RechargeTemplateInfo,
  get rows() {
    return allProducts()
  },
} satisfies SampleTable
