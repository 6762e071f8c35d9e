import { WeekActivityGiftTemplateInfo } from '../../src/features/activities/week/weekActivityGiftTemplateList'
import { giftRows } from './activities/timed'
import { table } from './sample'

export default table(WeekActivityGiftTemplateInfo, giftRows)
