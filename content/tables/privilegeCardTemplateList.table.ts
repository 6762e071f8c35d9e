import { PrivilegeCardTemplateInfo } from '../../src/features/shops/card/privilegeCardTemplateList'
import { table } from './sample'
import { cards } from './shops/privileges'

export default table(PrivilegeCardTemplateInfo, cards)
