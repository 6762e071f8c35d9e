import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ChatMessageSender extends MessageSender {
  constructor() {
    super()
    const { chatInfo: info } = dataHub
    this.receive(M.ChatUnreadMessage, value => info.receiveChatPanelOpen(value))
    this.receive(M.ChatLinesMessage, value => info.receiveChatInfo(value))
    this.receive(M.ChatBannedMessage, ({ isBanned }) => info.receiveIsBanned(isBanned))
    this.receive(M.ChatBanNoticeMessage, ({ userId }) => info.receiveBannedInform(userId))
    managerHub.gameDispatcher.on(EventType.Login_Bin_Finish, info, info.noteLost)
  }

  /** `isOpen`: 1 when a list opens, 0 when it closes. `time`: 0 requests the newest page, else the page before that time. */
  chatPanelOpen(channel: number, isOpen: number, time: number): void {
    this.send(M.ChatPageRequest, { channel, isOpen, time })
  }

  sendChatMsg(channel: number, type: number, text: string): void {
    // Not sent during a log-in: the text would arrive, but also be given back to the player as lost.
    if (!dataHub.isResuming) this.send(M.ChatSendRequest, { channel, type, text })
    dataHub.chatInfo.sent.set(text, channel)
  }
}
