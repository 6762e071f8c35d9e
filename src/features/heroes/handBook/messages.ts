import { fromServer, int8, int16, int32, list, question, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** The score of a book, and how many of its marks were claimed. */
export const HandBookScoreRequest = question(M.HandBook_Award_Info, { type: int8 })
export const HandBookScoreMessage = fromServer(M.HandBook_Award_Info, { type: uint8, score: uint32, index: uint16 })

export const HandBookListMessage = fromServer(M.HandBook_List_Info, {
  type: uint8,
  entries: list(uint16, { id: uint32, highQua: int16, haveGetQua: int16 }),
})

/** `all`: 1 = sent from the panel with all awards, 0 = from the box of the book. */
export const HandBookAwardRequest = toServer(M.HandBook_Award_Get, { type: int8, all: int8 })
export const HandBookAwardMessage = fromServer(M.HandBook_Award_Get, { type: uint8, index: uint16 })

export const HandBookItemRequest = toServer(M.HandBook_Item_Get, { type: int8, id: int32 })
export const HandBookItemMessage = fromServer(M.HandBook_Item_Get, {
  entries: list(int8, { type: uint8, id: uint32, haveGetQua: uint16 }),
})

export const HandBookAllRequest = toServer(M.HandBook_All_Get, { type: int8 })
