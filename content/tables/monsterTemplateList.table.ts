import { MonsterTemplateInfo } from '../../src/config/gates/monsterTemplateList'
import { gateMonsters } from './battle/stages'
import { table } from './sample'

export default table(MonsterTemplateInfo, gateMonsters)
