import { MadeGiftTemplateInfo } from '../../src/features/shops/offers/madeGiftTemplateList'
import { table } from './sample'
import { madePacks } from './shops/packs'

export default table(MadeGiftTemplateInfo, madePacks)
