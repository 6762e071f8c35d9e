import type { Infer } from '#core/binary/layout'
import { recordOf } from '#core/record'
import { dataHub } from '#hubs'
import { ChannelType } from './channelType'
import type { ChatLinesMessage } from './messages'

type ChatLine = Infer<typeof ChatLinesMessage>['lines'][number]

/** Kinds of rows that are not messages of players. */
export const ShowType = { time: 1, notice: 2 } as const
/** Types from this number on are messages of the system. */
const SYSTEM = 100

const NOBODY: Omit<ChatLine, 'sendTime'> = {
  ...{ type: 0, serverId: 0, senderId: 0, name: '', senderLv: 0, senderSex: 0, senderHead: 0, senderFrame: 0 },
  ...{ chenghaoId: 0, messageContent: '' },
}

/** One line of the chat. */
export class ChatMessageInfo extends recordOf<ChatLine>() {
  channelType = 0
  /** A `ShowType`; undefined for a player's message. */
  showType?: number

  static timeRow(sendTime: number): ChatMessageInfo {
    const row = new ChatMessageInfo().setData({ ...NOBODY, sendTime })
    row.showType = ShowType.time
    return row
  }

  override setData(line: ChatLine, channel = this.channelType): this {
    this.channelType = channel
    this.showType = line.type === ChannelType.Notice_Msg ? ShowType.notice : undefined
    return super.setData(line)
  }

  getShowName(_channel?: number): string {
    return this.name
  }

  isSelf(): boolean {
    return this.senderId === dataHub.selfPlayerInfo.userId
  }

  isSameAs(other: ChatMessageInfo): boolean {
    return this.sendTime === other.sendTime && this.senderId === other.senderId && this.messageContent === other.messageContent
  }

  isSpecial(): boolean {
    return !!this.showType && this.showType < SYSTEM
  }

  isSysMsg(): boolean {
    return (this.showType ?? 0) >= SYSTEM
  }

  dispose(): void {}
}
