import { ProgressRewardTemplateInfo } from '../../src/features/activities/pass/progressRewardTemplateList'
import { passLevels } from './activities/passes'
import { table } from './sample'

export default table(ProgressRewardTemplateInfo, passLevels)
