import { TalentTuPoTemplateInfo } from '../../src/features/growth/talent/talentTuPoTemplateList'
import { breakThroughs } from './growth/talents'
import { table } from './sample'

export default table(TalentTuPoTemplateInfo, breakThroughs)
