import { SystemOpenTemplateInfo } from '../../src/config/systemOpenTemplateList'
import { systems } from './home/systems'
import { table } from './sample'

export default table(SystemOpenTemplateInfo, systems)
