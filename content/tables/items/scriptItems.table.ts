/*
 * Defines the script items as a compact grid.
 */
import { ItemId as I } from '#config/items/itemId.table'
import { ScriptItemTemplateInfo } from '#config/items/scriptItemTemplateList'
import { grid } from '../sample'

/**
 * Values follow the order of the column names. Ids repeat: both rows with id 1 belong together.
 */
export default grid(ScriptItemTemplateInfo, ['id', 'type', 'templateId', 'amount'], [
  [1, 1, I.MONEY_ITEMID_GOLD,       100],
  [1, 1, I.MONEY_ITEMID_COOPER,     10000],
  [2, 1, I.STAGE_STONE_TEMPLATE_ID, 50],
])
