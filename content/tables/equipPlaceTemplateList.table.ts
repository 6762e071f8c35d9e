/*
 * Joins the `equipment` rows with their template, as `gear/index.ts` also does.
 */
import { EquipPlaceTemplateInfo } from '../../src/features/gear/equip/equipPlaceTemplateList'
import { equipment } from './gear/equipment'
import { table } from './sample'

export default table(EquipPlaceTemplateInfo, equipment)
