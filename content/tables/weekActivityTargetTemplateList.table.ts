import { WeekActivityTargetTemplateInfo } from '../../src/features/activities/week/weekActivityTargetTemplateList'
import { targetRows } from './activities/timed'
import { table } from './sample'

export default table(WeekActivityTargetTemplateInfo, targetRows)
