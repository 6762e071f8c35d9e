import { RoleTemplateInfo } from '../../src/config/heroes/roleTemplateList'
import { roles } from './battle/roles'
import { table } from './sample'

export default table(RoleTemplateInfo, roles)
