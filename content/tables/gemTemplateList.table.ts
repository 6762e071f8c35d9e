/*
 * Pairs the gem template with the rows listed in `gems`.
 */
import { GemTemplateInfo } from '../../src/features/gear/gem/gemTemplateList'
import { gems } from './gear/gems'
import { table } from './sample'

export default table(GemTemplateInfo, gems)
