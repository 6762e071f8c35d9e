import { RankActivityTemplateInfo } from '../../src/features/social/rank/rankActivityTemplateList'
import { table } from './sample'
import { races } from './social/clubs'

export default table(RankActivityTemplateInfo, races)
