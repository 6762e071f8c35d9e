import { BuffTemplateInfo } from '../../src/config/battle/buffTemplateList'
import { buffRows } from './battle/buffs'
import { table } from './sample'

export default table(BuffTemplateInfo, buffRows)
