import { fromServer, int16, list, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Levels of the research groups that changed. */
export const ResearchInfoMessage = fromServer(M.Research_Info, { groups: list(uint8, { id: int16, level: int16 }) })
/** Opens a group or raises it. */
export const ResearchUnlockRequest = toServer(M.Research_Info, { id: int16 })
