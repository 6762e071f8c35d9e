import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { dataHub } from '#hubs'
import { ChannelType } from './channelType'
import type { ChatLinesMessage } from './messages'

type Line = Infer<typeof ChatLinesMessage>['lines'][number]

const NOTICE = 2
/** From here on it is the system that speaks. */
const SYSTEM = 100

/** One line of the chat. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: `setData` brings the fields of the message
export class ChatMessageInfo extends EventDispatcherBase {
  channelType = 0
  /** What a list shows: nothing for the line of a player, 1 a time, 2 a notice. */
  showType?: number

  setData(line: Line, channel: number): void {
    Object.assign(this, line)
    this.channelType = channel
    this.showType = line.type === ChannelType.Notice_Msg ? NOTICE : undefined
  }

  getShowName(_channel?: number): string {
    return this.name
  }

  isSelf(): boolean {
    return this.senderId === dataHub.selfPlayerInfo.userId
  }

  isSpecial(): boolean {
    return !!this.showType && this.showType < SYSTEM
  }

  isSysMsg(): boolean {
    return (this.showType ?? 0) >= SYSTEM
  }

  dispose(): void {}
}

export interface ChatMessageInfo extends Line {}
