import { fromServer, int8, toServer, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Claims the award of the row at that place, from 1. */
export const FuncPreviewRequest = toServer(M.FuncPreview_Info, { index: int8 })
/** One bit for each claimed row; the lowest bit is place 1. */
export const FuncPreviewMessage = fromServer(M.FuncPreview_Info, { claimed: uint32 })
