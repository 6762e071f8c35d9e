import { WardrobeHxTemplateInfo } from '../../src/features/growth/outfit/wardrobeHxTemplateList'
import { lookStars } from './leader/looks'
import { table } from './sample'

export default table(WardrobeHxTemplateInfo, lookStars)
