import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { awards, type Goods } from '../../awards'
import { Box } from '../../items/boxes'
import { outfitItem } from '../../leader/looks'

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH, SILVEREGG_TEMPLATE_ID: SILVER } = I

const TRIP_OUTFIT = 3021
/** The trip's big awards. The last one is an outfit, one for each sex. */
const TRIP_PRIZES: Goods[][] = [[[Box.heroes, 1]], [[WISH, 10]], [[I.GLODEGG_TEMPLATE_ID, 10]], [[Box.heroes, 5]], [[outfitItem(TRIP_OUTFIT), 1], [outfitItem(TRIP_OUTFIT, true), 1]]]

const boxes = (type: number, scores: number[], goods: (i: number) => Goods[]): StoredRow<typeof TaskActiveTemplateInfo>[] =>
  scores.map((score, i) => ({ id: type * 100 + i + 1, type, score, awardList: awards(...goods(i)) }))

/** Boxes of the activity scores. Players' progress is saved by score, not by id. */
export const scoreBoxes = [
  ...boxes(T.Day_Type, [10, 30, 50, 70, 90, 110], i => [[[COPPER, SILVER, STAGE, WISH, EQUIP, WISH][i], [10_000, 2, 10, 1, 100, 1][i]], [GOLD, 10 + 10 * i]]),
  ...boxes(T.Week_Type, [100, 200, 300, 450, 600, 750], i => [[GOLD, 50 + 20 * i], [WISH, 1 + Math.floor(i / 2)], [I.MONEY_ITEMID_POINTSCOIN, 20 + 10 * i]]),
  ...boxes(T.Achievement_Type, Array.from({ length: 20 }, (_, i) => 30 + i * 25), i => [[GOLD, 25 + 5 * i]]),
  ...boxes(T.AdventureTrip_Type, Array.from({ length: 50 }, (_, i) => 10 + i * 8), i => (i % 10 === 9 ? TRIP_PRIZES[Math.floor(i / 10)] : [[[GOLD, STAGE, EQUIP, WISH][i % 4], [30, 20, 150, 1][i % 4]]])),
]
