import {
  bool,
  choose,
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  question,
  record,
  toServer,
  uint8,
  uint16,
  uint32,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { type WholeItem, wholeItem } from '#state/itemLayout'

export interface BagEntry {
  /** False = the item was removed, and no item data follows. */
  exists: boolean
  id: number
  item?: WholeItem
}

/** Items of one bag type that were added, changed or removed. Long lists are sent in several messages. */
export const BagInfoMessage = fromServer(M.Bag_Info, {
  bagType: uint8,
  entries: choose<BagEntry[]>(
    bag => list(uint8, record({ exists: bool, id: int64, item: when(entry => entry.exists, wholeItem(bag.bagType)) })),
    1,
  ),
})

export const BagUseRequest = toServer(M.Bag_Use, { bagType: uint8, id: int64, count: uint32 })

export const TipKind = { hero: 901, converted: 902, counted: 903 } as const

const isWhole = (kind: number) => kind < TipKind.hero || kind > TipKind.counted
const isStack = (kind: number) => kind === TipKind.converted || kind === TipKind.counted

/** An award. A kind that is not in `TipKind` is the bag type of a complete item. */
export const obtained = record({
  kind: int16,
  templateId: when(tip => !isWhole(tip.kind), int32),
  count: when(
    tip => isStack(tip.kind),
    choose<number>(tip => (tip.kind === TipKind.converted ? uint32 : int64)),
  ),
  id: when(tip => isWhole(tip.kind), int64),
  item: when(
    tip => isWhole(tip.kind),
    choose<WholeItem>(tip => wholeItem(tip.kind)),
  ),
})

/** Awards for the popup only; the bag is updated by its own message. */
export const BagTipsMessage = fromServer(M.Bag_GetTips, { source: uint16, entries: list(uint8, obtained) })

/** Uses a choice item and takes the chosen awards. */
export const BagSelectUseRequest = toServer(M.Bag_SelectUse, {
  bagType: uint8,
  id: int64,
  choices: list(uint8, { awardId: uint32, count: uint32 }),
})

/** When items expire, in seconds of server time. */
export const BagItemDateMessage = fromServer(M.Bag_ItemDate, { bagType: uint8, dates: list(uint8, { id: int64, time: moment }) })

/** Flag 1 = the skins were just activated, which the player is told. */
export const SkinActiveMessage = fromServer(M.Role_Skin_Active, { flag: int8, skinIds: list(int16, int32) })
export const SkinActiveRequest = toServer(M.Role_Skin_Active, { skinId: int32 })

/** Skin 0 is the hero's default look. */
const skinChoice = { heroId: int32, skinId: int32 }
export const SkinSelectMessage = fromServer(M.Role_SKin_Select, skinChoice)
export const SkinSelectRequest = toServer(M.Role_SKin_Select, skinChoice)

// These requests belong to the protocol, but the client does not send them.
export const BagInfoRequest = question(M.Bag_Info, { bagType: uint8 })
export const BagMoveRequest = toServer(M.Bag_Move, { bagType: uint8, id: int64, place: uint8 })
export const BagExchangeRequest = toServer(M.Exchaget_To_Bag, { id: int64, templateId: int32, count: int16 })
