import { WardrobeStarTemplateInfo } from '../../src/features/leader/wardrobe/wardrobeStarTemplateList'
import { wardrobeStars } from './leader/wardrobe'
import { table } from './sample'

export default table(WardrobeStarTemplateInfo, wardrobeStars)
