import { fromServer, int8, int16, int32, int64, list, notice, string, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Number of lines in a page; the last one may have fewer. */
export const PAGE = 20
/** `isOpen`: 1 when a list opens, 0 when it closes. `time`: 0 requests the newest page, else the page before that time. */
export const ChatPageRequest = notice(M.Chat_Panel_Open, { channel: int8, isOpen: int8, time: int64 })
export const ChatUnreadMessage = fromServer(M.Chat_Panel_Open, { counts: list(uint8, { channel: uint8, count: uint8 }) })

export const ChatSendRequest = toServer(M.Chat_Info, { channel: int8, type: int8, text: string })
export const ChatLinesMessage = fromServer(M.Chat_Info, {
  channel: uint8,
  lines: list(uint8, {
    type: uint8,
    serverId: int32,
    senderId: int64,
    name: string,
    senderLv: int16,
    senderSex: uint8,
    // In a club's invitation, these two are its emblem and its flag.
    senderHead: int32,
    senderFrame: int32,
    chenghaoId: int16,
    messageContent: string,
    sendTime: int64, // in milliseconds of server time
  }),
})

export const ChatBannedMessage = fromServer(M.Chat_IsBanned, { isBanned: uint8 })
export const ChatBanNoticeMessage = fromServer(M.Chat_Banned_Inform, { userId: int64 })
