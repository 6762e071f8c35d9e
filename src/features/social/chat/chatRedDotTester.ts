import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { ChannelType } from './channelType'

export class ChatRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.chatInfo, [EventType.Chat_UnRead_Update], this.updateUnread)
  }

  private updateUnread(): void {
    this.show(RedDot.worldChatRed, dataHub.chatInfo.getUnReadRed(ChannelType.World))
    this.show(RedDot.clubChatRed, dataHub.chatInfo.getUnReadRed(ChannelType.Club))
  }
}
