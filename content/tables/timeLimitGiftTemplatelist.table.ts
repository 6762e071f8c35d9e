import { TimeLimitGiftTemplateInfo } from '../../src/features/shops/offers/timeLimitGiftTemplateList'
import { table } from './sample'
import { limitedOffers } from './shops/packs'

export default table(TimeLimitGiftTemplateInfo, limitedOffers)
