import { WardrobeDyTemplateInfo } from '../../src/features/leader/wardrobe/wardrobeDyTemplateList'
import { pills } from './leader/wardrobe'
import { table } from './sample'

export default table(WardrobeDyTemplateInfo, pills)
