import { LeaderCopyTemplateInfo } from '../../src/features/dungeons/leaderCopy/leaderCopyTemplateList'
import { trials } from './dungeons/copies'
import { table } from './sample'

export default table(LeaderCopyTemplateInfo, trials)
