import { WardrobeSuitTemplateInfo } from '../../src/features/leader/wardrobe/wardrobeSuitTemplateList'
import { wardrobeSuits } from './leader/wardrobe'
import { table } from './sample'

export default table(WardrobeSuitTemplateInfo, wardrobeSuits)
