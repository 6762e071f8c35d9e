/*
 * Exports the fetter system table with `bonds` as its rows.
 */
import { FetterSystemTemplateInfo } from '../../src/features/growth/bonds/fetterSystemTemplateList'
import { bonds } from './growth/pairs'
import { table } from './sample'

export default table(FetterSystemTemplateInfo, bonds)
