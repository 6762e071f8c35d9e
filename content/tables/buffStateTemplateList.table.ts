import { BuffStateTemplateInfo } from '../../src/config/battle/buffStateTemplateList'
import { buffStateRows } from './battle/buffs'
import { table } from './sample'

export default table(BuffStateTemplateInfo, buffStateRows)
