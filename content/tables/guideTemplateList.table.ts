import { GuideTemplateInfo } from '../../src/config/guideTemplateList'
import { table } from './sample'

/** Newcomers find their own way: no steps. */
export default table(GuideTemplateInfo, [])
