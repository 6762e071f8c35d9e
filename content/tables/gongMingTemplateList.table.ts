/*
 * Pairs the resonance template with the rows derived in `growth/pairs`.
 */
import { GongMingTemplateInfo } from '../../src/features/growth/resonance/gongMingTemplateList'
import { resonances } from './growth/pairs'
import { table } from './sample'

export default table(GongMingTemplateInfo, resonances)
