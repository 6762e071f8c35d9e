import { fromServer, int8, int32, moment, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const GourmetRequest = toServer(M.GourmetSupply_Info, { id: int8, count: int32 })
/** The active food, and the end of its effects in seconds of server time. */
export const GourmetMessage = fromServer(M.GourmetSupply_Info, { id: int8, endTime: moment })
