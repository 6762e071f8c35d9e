import { StarPatternTemplateInfo } from '../../src/features/gear/starPattern/starPatternTemplateList'
import { starPatterns } from './gear/starPatterns'
import { table } from './sample'

export default table(StarPatternTemplateInfo, starPatterns)
