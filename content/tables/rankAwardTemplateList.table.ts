import { RankAwardTemplateInfo } from '../../src/features/social/rank/rankAwardTemplateList'
import { table } from './sample'
import { raceAwards } from './social/clubs'

export default table(RankAwardTemplateInfo, raceAwards)
