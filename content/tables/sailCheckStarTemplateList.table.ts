import { SailCheckStarTemplateInfo } from '../../src/features/expeditions/sail/sailCheckStarTemplateList'
import { starConditions } from './expeditions/sail'
import { table } from './sample'

export default table(SailCheckStarTemplateInfo, starConditions)
