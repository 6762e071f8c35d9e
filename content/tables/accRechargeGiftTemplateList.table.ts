import { AccRechargeGiftTemplateInfo } from '../../src/features/activities/welfare/accRechargeGiftTemplateList'
import { rechargeGifts } from './activities/passes'
import { table } from './sample'

export default table(AccRechargeGiftTemplateInfo, rechargeGifts)
