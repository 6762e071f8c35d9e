import { MonsterTemplateInfo } from '../../src/config/gates/monsterTemplateList'
import { squadMonsters } from './battle/squads'
import { gateMonsters } from './battle/stages'
import type { SampleTable } from './sample'

// The modes ask for their squads while their tables are imported; the rows are asked for when the file is written.
export default {
  row: MonsterTemplateInfo,
  get rows() {
    return [...gateMonsters, ...squadMonsters()]
  },
} satisfies SampleTable
