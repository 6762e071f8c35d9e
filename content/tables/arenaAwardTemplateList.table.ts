import { ArenaAwardTemplateInfo } from '../../src/features/ladders/arena/arenaAwardTemplateList'
import { arenaAwards } from './ladders/tiers'
import { table } from './sample'

export default table(ArenaAwardTemplateInfo, arenaAwards)
