import { LeaderCopyItemTemplateInfo } from '../../src/features/dungeons/leaderCopy/leaderCopyItemTemplateList'
import { trialItems } from './dungeons/copies'
import { table } from './sample'

export default table(LeaderCopyItemTemplateInfo, trialItems)
