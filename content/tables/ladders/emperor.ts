import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { TxohTemplateInfo } from '#features/ladders/emperor/txohTemplateList'
import { award } from '../awards'
import { Box } from '../items/boxes'
import { universalFragment } from '../items/heroes'
import { countFor } from '../worth'

const EMPEROR = 1
const ENTRIES = 200
/** Each award is worth about as many diamonds. There are ten, so that the strip on the draw screen has equal gaps. */
const EACH = 50
const often = [I.MONEY_ITEMID_GOLD, I.WISH_BOX_CARD, I.STAGE_STONE_TEMPLATE_ID, I.EQUIP_STONE, universalFragment(4), Box.gems, I.MONEY_ITEMID_COOPER, I.SILVEREGG_TEMPLATE_ID, I.XILIAN_STONE_TEMPLATE_ID, I.ARENA_ITEMID_ID]
  .map(itemId => award(itemId, countFor(EACH, itemId)))
/** Two draws that alternate. */
export const emperorDraws: StoredRow<typeof TxohTemplateInfo>[] = [
  [award(universalFragment(6), 80), award(I.MONEY_ITEMID_GOLD, 5000)],
  [award(Box.heroChoice, 3), award(I.MONEY_ITEMID_GOLD, 5000)],
].map((best, i) => ({ id: i + 1, type: EMPEROR, minDay: 1, maxDay: 9999, ultimateAward: best.join(), commonAward: often.map((id, place) => `${id},${place < 2 ? 14 : 9}`).join('|'), total: String(ENTRIES) }))
