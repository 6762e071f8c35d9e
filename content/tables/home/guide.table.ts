import { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { table } from '../sample'

/** Newcomers find their own way: no steps. */
export default table(GuideTemplateInfo, [])
