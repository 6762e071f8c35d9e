import { WeekActivityOpenTemplateInfo } from '../../src/features/activities/week/weekActivityOpenTemplateList'
import { openings } from './activities/timed'
import { table } from './sample'

export default table(WeekActivityOpenTemplateInfo, openings)
