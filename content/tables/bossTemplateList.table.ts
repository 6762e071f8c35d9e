import { BossTemplateInfo } from '../../src/features/expeditions/boss/bossTemplateList'
import { bosses } from './expeditions/bosses'
import { table } from './sample'

export default table(BossTemplateInfo, bosses)
