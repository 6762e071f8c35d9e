import { TalentTemplateInfo } from '../../src/features/growth/talent/talentTemplateList'
import { talents } from './growth/talents'
import { table } from './sample'

export default table(TalentTemplateInfo, talents)
