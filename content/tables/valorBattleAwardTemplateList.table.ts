import { ValorBattleAwardTemplateInfo } from '../../src/features/ladders/valor/valorBattleAwardTemplateList'
import { allValorAwards } from './ladders/tiers'
import { table } from './sample'

export default table(ValorBattleAwardTemplateInfo, allValorAwards)
