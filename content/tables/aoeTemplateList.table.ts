import { AoeTemplateInfo } from '../../src/config/battle/aoeTemplateList'
import { fieldRows } from './battle/fields'
import { table } from './sample'

export default table(AoeTemplateInfo, fieldRows)
