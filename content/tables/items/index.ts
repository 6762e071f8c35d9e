/*
 * Gathers the award, item and script item tables under their table names, for spreading into the
 * full set of tables.
 */
import { AwardTemplateInfo } from '#config/items/awardTemplateList'
import { allAwards } from '../awards'
import { collected, type SampleTables } from '../sample'
import items from './items.table'
import scriptItems from './scriptItems.table'

export default {
  awardTemplateList: collected(AwardTemplateInfo, allAwards),
  itemtemplateList: items,
  scriptItemTemplateList: scriptItems,
} satisfies SampleTables
