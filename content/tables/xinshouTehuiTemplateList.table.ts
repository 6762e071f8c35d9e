import { XinshouTehuiTemplateInfo } from '../../src/features/shops/offers/xinshouTehuiTemplateList'
import { table } from './sample'
import { newbieDeals } from './shops/packs'

export default table(XinshouTehuiTemplateInfo, newbieDeals)
