import { PrivilegeTemplateInfo } from '../../src/features/shops/vip/privilegeTemplateList'
import { table } from './sample'
import { privileges } from './shops/privileges'

export default table(PrivilegeTemplateInfo, privileges)
