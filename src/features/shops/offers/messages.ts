import { fromServer, int8, int16, int32, list, moment, question, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Requests the offer for a currency that the player has too little of. */
export const TimeLimitGiftRequest = toServer(M.TimeLimit_Gift_Info, { id: int32 })
/** The state of the last offer in the list decides whether the offers open a popup. */
export const TimeLimitGiftMessage = fromServer(M.TimeLimit_Gift_Info, {
  offers: list(int16, { id: int32, buyTimes: uint8, endTime: moment, state: uint8 }),
})

export const XinshouTehuiRequest = question(M.XinshouTehui_Info, {})
export const XinshouTehuiMessage = fromServer(M.XinshouTehui_Info, {
  packs: list(int8, { index: int8, buyCount: int8, state: int8 }),
})
export const XinshouTehuiBuyRequest = toServer(M.XinshouTehui_Buy, { index: int8 })

/** Places count from 1. */
const places = { place: int8, awardId: int32 }
export const MadeGiftSetRequest = toServer(M.MadeGift_Set, { type: int16, id: int32, places: list(int16, places) })
export const MadeGiftAwardRequest = toServer(M.Award_MadeGift, { type: int16, id: int32 })
export const MadeGiftMessage = fromServer(M.MadeGift_Info, {
  type: int16,
  packs: list(int8, { id: int32, buyTimes: int8, places: list(int8, places) }),
})
