import { PayGiftTemplateInfo } from '../../src/features/shops/pack/payGiftTemplateList'
import { table } from './sample'
import { payPacks } from './shops/packs'

export default table(PayGiftTemplateInfo, payPacks)
