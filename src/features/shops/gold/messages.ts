import { fromServer, int8, int32, list, notice, purchase } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** `open`: 1 when the exchange opens, 0 when it closes. */
export const GetGoldRequest = notice(M.GetGold_Info, { open: int8 })
/** Exchanges made today. */
export const GetGoldMessage = fromServer(M.GetGold_Info, { free: int8, paid: int8 })
export const ExchangeRequest = purchase(M.GetGold_Get, { count: int8 })
export const ExchangeMessage = fromServer(M.GetGold_Get, { awards: list(int8, { times: int8, itemId: int32, count: int32 }) })
