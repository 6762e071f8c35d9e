import { ShiKongMingJingTemplateInfo } from '../../src/features/dungeons/secretRealm/shiKongMingJingTemplateList'
import { realmFloors } from './dungeons/floors'
import { table } from './sample'

export default table(ShiKongMingJingTemplateInfo, realmFloors)
