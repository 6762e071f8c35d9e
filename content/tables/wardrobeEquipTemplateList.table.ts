import { WardrobeEquipTemplateInfo } from '../../src/features/leader/wardrobe/wardrobeEquipTemplateList'
import { wardrobePieces } from './leader/wardrobe'
import { table } from './sample'

export default table(WardrobeEquipTemplateInfo, wardrobePieces)
