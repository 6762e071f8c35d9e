import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { TxohTemplateInfo } from '#features/ladders/emperor/txohTemplateList'
import type { FarmTemplateInfo } from '#features/ladders/farm/farmTemplateList'
import { award } from '../awards'
import { Box } from '../items/boxes'
import { universalFragment } from '../items/heroes'

/** By quality: number of farms, and the output of one place in a minute. */
const FARMS = [[2, 24, 2, 3], [3, 16, 4, 6], [4, 8, 7, 10], [5, 3, 12, 16]] as const
const PLACES = 5
export const farms: StoredRow<typeof FarmTemplateInfo>[] = FARMS.flatMap(([quality, count, dropCoin, dropScore]) =>
  Array.from({ length: count }, (_, i) => ({ id: quality * 100 + i + 1, quality, dropCoin, dropScore, maxPlayer: PLACES })),
)

const EMPEROR = 1
const STAGE = 200
/** Ten awards, so that the strip on the draw screen has equal gaps. */
const often = [award(I.MONEY_ITEMID_GOLD, 50), award(I.WISH_BOX_CARD, 1), award(I.STAGE_STONE_TEMPLATE_ID, 30), award(I.EQUIP_STONE, 200), award(universalFragment(4), 2), award(Box.gems, 1),
  award(I.MONEY_ITEMID_COOPER, 50_000), award(I.SILVEREGG_TEMPLATE_ID, 1), award(I.XILIAN_STONE_TEMPLATE_ID, 100), award(I.ARENA_ITEMID_ID, 1)]
/** Two draws that alternate. */
export const emperorDraws: StoredRow<typeof TxohTemplateInfo>[] = [
  [award(universalFragment(6), 80), award(I.MONEY_ITEMID_GOLD, 5000)],
  [award(Box.heroChoice, 3), award(I.MONEY_ITEMID_GOLD, 5000)],
].map((best, i) => ({ id: i + 1, type: EMPEROR, minDay: 1, maxDay: 9999, ultimateAward: best.join(), commonAward: often.map((id, place) => `${id},${place < 2 ? 14 : 9}`).join('|'), total: String(STAGE) }))
