import { ItemCategory, ItemId } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { oneOf } from '#core/math/random'
import { gateNeeded } from '#features/gear/bag/bagRules'
import { BagSelectUseRequest, BagUseRequest } from '#features/gear/bag/messages'
import { HOURGLASS_HOURS } from '#features/ladders/farm/farmRules'
import { configHub } from '#hubs'
import { type Feature, on } from '../../game/feature'
import type { Player } from '../../game/player'
import { refuse } from '../../game/refusal'
import { giveLook, lookOf } from '../growth/looks'
import { gateOf } from '../home/gates'
import { speedUpFarm } from '../ladders/farms'
import { countRecharge } from '../shops/payments'
import { type Amount, give, itemById, needOf, needs, refuseExcess, summed, takeItem } from './bag'

/** The source for the award popup. */
const SOURCE = 0
const [HEAD, HEAD_FRAME, MERGED] = [4, 5, 309]

const amountOf = (awardId: number, times = 1): Amount[] => {
  const row = configHub.awardTemplateList.getItem(awardId)
  return row ? [{ itemId: row.item_id, count: row.amount * times }] : []
}

/** A box of choice is of use while something in it is. */
needs[ItemCategory.CHIOCE_BOX] = (player, { id }) => {
  const held = configHub.itemtemplateList.getAwardIds(id).flatMap(award => amountOf(award))
  return held.some(({ itemId }) => needOf(player, itemId) > 0) ? Number.POSITIVE_INFINITY : 0
}

/** Using the item of an avatar or frame unlocks it permanently. */
function learnLook(player: Player, item: ItemTemplateInfo): Amount[] | null {
  const look = configHub.roleShapeTemplateList.getIdByItemTempInfoId(item.id)
  if (!look) return null
  if (lookOf(player, look)?.state === 0) refuse('已永久拥有，无需再次使用')
  giveLook(player, look)
  return []
}

/** By item category: uses `count` items and returns the awards, or null if they can't be used. */
const uses: Record<number, (player: Player, item: ItemTemplateInfo, count: number) => Amount[] | null> = {
  [HEAD]: learnLook,
  [HEAD_FRAME]: learnLook,
  [MERGED]: (_player, item, count) =>
    count % item.single_use_amount === 0
      ? configHub.itemtemplateList.getAwardIds(item.id).flatMap(id => amountOf(id, count / item.single_use_amount))
      : null,
  [ItemCategory.RANDOM_BOX](player, item, count) {
    const held = configHub.itemtemplateList.getAwardIds(item.id)
    if (held.length === 0) return null
    // Counted by award: many boxes are opened at once.
    const times = new Map<number, number>()
    for (let i = 0; i < count; i++) {
      const id = oneOf(player.server.random, held)
      times.set(id, (times.get(id) ?? 0) + 1)
    }
    return [...times].flatMap(([id, sum]) => amountOf(id, sum))
  },
  [ItemCategory.CREATE_ROLE_BOX]: (player, item, count) =>
    gateOf(player) >= item.scriptArr[0]
      ? configHub.itemtemplateList.getAwardIds(item.id).flatMap(id => amountOf(id, count))
      : refuse(gateNeeded(item)),
  [ItemCategory.RECHARGE_CARD](player, item, count) {
    countRecharge(player, item.scriptArr[0] * count, false)
    return []
  },
}

/** Items that can't be distinguished by their category. */
const special: typeof uses = {
  [ItemId.FARM_AFK_ITEM_ID]: (player, _item, count) => (speedUpFarm(player, HOURGLASS_HOURS * count) ? [] : null),
}

/** Uses items of the bag. */
export const items: Feature = {
  requests: [
    on(BagUseRequest, (player, { id, count }) => {
      const item = itemById(player, id)
      const row = item && configHub.itemtemplateList.getTemp(item.tempId)
      if (!row || count <= 0 || count > (item.count ?? 1)) return
      const use = special[row.id] ?? uses[row.category_id]
      if (!use) player.server.log(`item ${row.id} has no use in server/features/gear/items.ts`)
      const gains = use?.(player, row, count)
      if (!gains) return
      takeItem(player, id, count)
      if (gains.length) give(player, summed(gains), SOURCE)
    }),
    on(BagSelectUseRequest, (player, { id, choices }) => {
      const item = itemById(player, id)
      const row = item && configHub.itemtemplateList.getTemp(item.tempId)
      if (!row || !(ItemStateType.IsChoiceBox(row.category_id) || ItemStateType.IsChoicePieces(row.category_id))) return
      const held = configHub.itemtemplateList.getAwardIds(row.id)
      const count = choices.reduce((sum, choice) => sum + choice.count, 0)
      if (!choices.every(choice => held.includes(choice.awardId) && choice.count > 0)) return
      const gains = choices.flatMap(choice => amountOf(choice.awardId, choice.count))
      for (const choice of choices) for (const portion of amountOf(choice.awardId)) refuseExcess(player, portion, choice.count)
      if (takeItem(player, id, count)) give(player, gains, SOURCE)
    }),
  ],
}
