import { AdvancePrisonTemplateInfo } from '../../src/features/dungeons/tower/advancePrisonTemplateList'
import { towerFloors } from './dungeons/floors'
import { table } from './sample'

export default table(AdvancePrisonTemplateInfo, towerFloors)
