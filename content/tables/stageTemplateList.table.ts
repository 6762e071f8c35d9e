import { StageTemplateInfo } from '../../src/config/heroes/stageTemplateList'
import { stages } from './growth/heroes'
import { table } from './sample'

export default table(StageTemplateInfo, stages)
