import { ResearchTemplateInfo } from '../../src/features/expeditions/research/researchTemplateList'
import { research } from './expeditions/research'
import { table } from './sample'

export default table(ResearchTemplateInfo, research)
