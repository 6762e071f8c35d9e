/*
 * Exports the fashion table, whose rows are the heroes' `skins`.
 */
import { FashionTemplateInfo } from '../../src/features/heroes/fashion/fashionTemplateList'
import { skins } from './growth/heroes'
import { table } from './sample'

export default table(FashionTemplateInfo, skins)
