import { RoleShapeTemplateInfo } from '../../src/features/growth/outfit/roleShapeTemplateList'
import { looks } from './leader/looks'
import { table } from './sample'

export default table(RoleShapeTemplateInfo, looks)
