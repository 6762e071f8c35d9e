import { bool, fromServer, int32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const ChosenEmperorOpenMessage = fromServer(M.ChosenEmperor_Open, { id: int32, isOpen: bool, endTime: int32 })
export const ChosenEmperorNoticeMessage = fromServer(M.ChosenEmperor_Notice, { isOpenAward: bool })
