import { VipTemplateInfo } from '../../src/features/shops/vip/vipTemplateList'
import { table } from './sample'
import { vipLevels } from './shops/privileges'

export default table(VipTemplateInfo, vipLevels)
