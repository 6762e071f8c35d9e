import { EventType as E } from '#config/eventType.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { ChannelType } from './channelType'

export class ChatRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { chatInfo } = dataHub
    this.rule(R.worldChatRed, null, () => chatInfo.getUnReadRed(ChannelType.World), [chatInfo, E.Chat_UnRead_Update])
    this.rule(R.clubChatRed, null, () => chatInfo.getUnReadRed(ChannelType.Club), [chatInfo, E.Chat_UnRead_Update])
  }
}
