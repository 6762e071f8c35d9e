import { BossRankAwardTemplateInfo } from '../../src/features/expeditions/boss/bossRankAwardTemplateList'
import { bossRanks } from './expeditions/bosses'
import { table } from './sample'

export default table(BossRankAwardTemplateInfo, bossRanks)
