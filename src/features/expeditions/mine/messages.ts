import { fromServer, int8, int32, list, moment, purchase, question, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { awardList } from '#state/itemLayout'

/** When the next sickle comes, and when the cart team is ready again (0 = it is ready now). */
export const MineItemsMessage = fromServer(M.Mine_Items, { liandaoReplyTime: moment, carTeamUseTime: moment })

export const MineMapRequest = question(M.Mine_Map, {})
/** `reset` 0 = the whole map, else new cells only. Columns count from the start of the mine; 101 to 104 form one award block. */
export const MineMapMessage = fromServer(M.Mine_Map, {
  reset: int8,
  currentMetres: int32,
  cells: list(int8, { column: int32, row: int8, state: int8 }),
})

/** The cart team is sent with column 0 and row 0. A tool waits for the answer to the last one, which may change its cell. */
export const MineFuncRequest = purchase(M.Mine_Func, { kind: int8, column: int32, row: int8 })
export const MineFuncMessage = fromServer(M.Mine_Func, {
  cells: list(int8, { column: int32, row: int8, state: int8, awards: awardList }),
})

export const MineAutoRequest = toServer(M.Mine_Auto, {})
/** The first two numbers are not used. */
export const MineAutoMessage = fromServer(M.Mine_Auto, { metres: int32, sickles: int32, awards: awardList })

/** Claims the bought gift pack. */
export const MineGiftRequest = toServer(M.GardenActivity_Info_Gift, {})
/** Which pack is on offer, and its `PackState`. */
export const MineGiftMessage = fromServer(M.GardenActivity_Info_Gift, { getIndex: uint8, state: uint8 })
