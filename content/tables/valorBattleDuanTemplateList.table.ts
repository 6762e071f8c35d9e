import { ValorBattleDuanTemplateInfo } from '../../src/features/ladders/valor/valorBattleDuanTemplateList'
import { valorDuans } from './ladders/tiers'
import { table } from './sample'

export default table(ValorBattleDuanTemplateInfo, valorDuans)
