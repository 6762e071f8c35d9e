import { OnlineAwardTemplateInfo } from '../../src/features/activities/online/onlineAwardTemplateList'
import { onlineAwards } from './activities/passes'
import { table } from './sample'

export default table(OnlineAwardTemplateInfo, onlineAwards)
