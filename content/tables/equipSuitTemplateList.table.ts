/*
 * Joins the `suits` rows with their template, as `gear/index.ts` also does.
 */
import { EquipSuitTemplateInfo } from '../../src/features/gear/equip/equipSuitTemplateList'
import { suits } from './gear/equipment'
import { table } from './sample'

export default table(EquipSuitTemplateInfo, suits)
