import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { platform } from '#core/platform'
import { strSplitToInt } from '#core/text/numberText'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { SocialText } from '../socialText.table'
import { ChannelType } from './channelType'
import { ChatMessageInfo } from './chatMessageInfo'
import * as M from './messages'

type Lines = Map<number, ChatMessageInfo[]>

/** The most characters of a message. Longer texts are cut before they are sent. */
export const MOST_CHARACTERS = 60
/** Number of messages stored for each channel. */
const KEPT = 500

const newestFirst = (a: ChatMessageInfo, b: ChatMessageInfo) => b.sendTime - a.sendTime

/** The messages of the channels, and whether the player may write. */
export class ChatInfo extends EventDispatcherBase {
  readonly messageList: Lines = new Map()
  /** The channel that is shown. */
  curChannelType: number | null = null
  // Send times of the newest and the oldest message in the open list. The list sets both to 0 when it reloads.
  channelMsgNewTime = 0
  channelMsgOldTime = 0
  /** Number of messages in the last batch. */
  curPanelLen = 0
  isBanned = 0
  /** The frame time at which the player last wrote in any channel. */
  newLastSendTime = 0

  private readonly unread = new Map<number, number>()
  /** Messages that are only shown to the player who wrote them, the newest first. */
  private readonly _onlySelfLookList: Lines = new Map()
  /** The messages of `_onlySelfLookList` that were not yet added to a page since the chat was opened. */
  private readonly _curNeedInsetList: Lines = new Map()
  /** The channel of each text that the player has sent and not seen in the chat yet. */
  readonly sent = new Map<string, number>()
  /** The channel of each text that was lost with the connection. */
  private readonly lost = new Map<string, number>()

  // What the server tells

  receiveChatPanelOpen({ counts }: Infer<typeof M.ChatUnreadMessage>): void {
    for (const { channel, count } of counts) this.unread.set(channel, count)
    this.event(EventType.Chat_UnRead_Update)
  }

  receiveChatInfo({ channel, lines }: Infer<typeof M.ChatLinesMessage>): void {
    const stored = this.messageList.get(channel) ?? []
    this.messageList.set(channel, stored)
    const batch = lines.map(line => {
      const message = new ChatMessageInfo().setData(line, channel)
      if (stored.some(earlier => earlier.isSameAs(message))) return message
      stored.push(message)
      if (message.isSelf()) this.sent.delete(line.messageContent)
      return message
    })
    if (stored.length > KEPT) this.getMessagelist(channel)!.splice(0, stored.length - KEPT)
    this.event(EventType.Chat_Fight_Update, [stored])
    this.announce(channel, batch, false)
  }

  receiveIsBanned(isBanned: number): void {
    this.isBanned = isBanned
  }

  receiveBannedInform(userId: number): void {
    this.event(EventType.Chat_Notice_BanID, userId)
  }

  /** The oldest first. */
  getMessagelist(channel: number): ChatMessageInfo[] | undefined {
    return this.messageList.get(channel)?.sort((a, b) => a.sendTime - b.sendTime)
  }

  getUnReadNum(channel: number): number {
    return this.unread.get(channel) ?? 0
  }

  getUnReadRed(channel: number): boolean {
    return this.getUnReadNum(channel) > 0
  }

  getBanState(): boolean {
    return this.isBanned === 1
  }

  // Speaking

  checkCanSend(channel: number, showTip: boolean): boolean {
    const { tipsManager, yuyanbaoManager } = managerHub
    if (this.getBanState()) {
      tipsManager.showFloatDesc(SocialText.muted)
      return false
    }
    const refusal = this.refusalOf(channel)
    if (refusal && showTip) tipsManager.showFloatTip(yuyanbaoManager.getDescript(...refusal))
    return !refusal
  }

  /** The text that says why the player may not write now. */
  private refusalOf(channel: number): [textId: number, ...values: (number | string | undefined)[]] | null {
    const { conditionTemplateList: defines } = configHub
    const { currentGateId, realRecharge } = dataHub.selfPlayerInfo
    const neededGate = defines.getChatNeedLevel(channel)
    if (currentGateId < neededGate) return [SharedText.channelOpensAtGate, neededGate, ChannelType.getChannelNameByType(channel)]
    const [recharge, gate] = defines.getValueList(ConditionType.Chat_Limit)
    if (realRecharge / 100 < recharge && currentGateId < gate) return [SocialText.speakFromGate, gate]
    const wait = this.getChannelCDTime(channel)
    return wait > 0 ? [SocialText.speakingTooFast, wait] : null
  }

  setChannelLastSendTime(time: number): void {
    this.newLastSendTime = time
  }

  /** Seconds until the player may write again, rounded up. */
  getChannelCDTime(channel: number): number {
    if (!this.newLastSendTime) return 0
    const since = platform.frame.realNow - this.newLastSendTime
    return Math.max(0, Math.ceil((ChannelType.getSendMsgCD(channel) - since) / 1000))
  }

  // Lines that were lost with the connection

  /** Called when a log-in is complete. The newest messages have arrived by then, so texts that are still in `sent` were lost. */
  noteLost(): void {
    for (const [text, channel] of this.sent) this.lost.set(text, channel)
    this.sent.clear()
  }

  /** Returns the first lost text of a channel and forgets it; '' if there is none. */
  takeLost(channel: number): string {
    const [text] = [...this.lost].find(line => line[1] === channel) ?? ['']
    this.lost.delete(text)
    return text
  }

  // Messages that only their writer sees

  setSelfMsg(channel: number, type: number, text: string): void {
    const { selfPlayerInfo: self, chenghaoInfo, systemDateInfo } = dataHub
    const message = new ChatMessageInfo().setData(
      {
        type,
        serverId: self.serverId!,
        senderId: self.userId!,
        name: self.nick,
        senderLv: self.userLevel,
        senderSex: self.userSex,
        senderHead: self.headId,
        senderFrame: self.headKuang,
        chenghaoId: chenghaoInfo.wearChenghaoId,
        messageContent: text,
        sendTime: systemDateInfo.getSystemTime(),
      },
      channel,
    )
    const lines = this._onlySelfLookList.get(channel) ?? []
    this._onlySelfLookList.set(channel, [message, ...lines].sort(newestFirst))
    this.announce(channel, [message], true)
  }

  /** Called when the chat opens: all these messages must be added to its pages again. */
  setOnlySelfMsg(): void {
    for (const [channel, lines] of this._onlySelfLookList) {
      // The player may have logged in with another account since.
      const ownLines = lines.filter(line => line.isSelf())
      this._onlySelfLookList.set(channel, ownLines)
      this._curNeedInsetList.set(channel, [...ownLines])
    }
  }

  /** Passes new messages to the open list. */
  private announce(channel: number, batch: ChatMessageInfo[], forSelf: boolean): void {
    const count = batch.length
    this.curPanelLen = count
    this.event(EventType.Chat_CurPanelType_Len, count)
    if (count === 0) return
    if (!forSelf) this.insertOwn(channel, batch)
    const [newBefore, oldBefore] = [this.channelMsgNewTime, this.channelMsgOldTime]
    // `follow` compares with the times of the open list, so it is not called for lines of another channel.
    const isElsewhere = this.curChannelType !== null && channel !== this.curChannelType
    const isNewer = isElsewhere || this.follow(batch[0].sendTime, batch[count - 1].sendTime)
    this.event(EventType.Chat_Msg_Update, [channel, batch, isNewer, newBefore, oldBefore])
  }

  /** Adds the player's hidden messages to a page: the newest to an incomplete page, else those of the page's time span. */
  private insertOwn(channel: number, batch: ChatMessageInfo[]): void {
    batch.sort(newestFirst)
    const waiting = this._curNeedInsetList.get(channel)
    if (!waiting?.length) return
    const [newest, oldest] = [batch[0].sendTime, batch[batch.length - 1].sendTime]
    const taken =
      batch.length < M.PAGE
        ? waiting.slice(0, M.PAGE - batch.length)
        : waiting.filter(({ sendTime }) => sendTime >= oldest && sendTime <= newest)
    this._curNeedInsetList.set(
      channel,
      waiting.filter(line => !taken.includes(line)),
    )
    batch.push(...taken)
    batch.sort(newestFirst)
  }

  /** Returns true if the batch belongs below the open list, false if above. */
  private follow(first: number, last: number): boolean {
    if (this.channelMsgNewTime === 0 && this.channelMsgOldTime === 0) {
      this.channelMsgNewTime = first
      this.channelMsgOldTime = last
    } else if (first <= this.channelMsgOldTime) {
      this.channelMsgOldTime = last
      return false
    } else if (last >= this.channelMsgNewTime) this.channelMsgNewTime = first
    return true
  }

  /** Called by a tap on a club's invitation. */
  checkChatLinkEvent(content: string): void {
    const clubId = strSplitToInt(content, '|')[3]
    if (dataHub.clubInfo.hasJoinCd()) managerHub.tipsManager.showFloatDesc(SocialText.waitAfterLeaving)
    else managerHub.clubMessageSender.sendRequest(clubId)
  }

  /** Called whenever the player has no club. */
  clearClubMsg(): void {
    const hadLines = Boolean(this.messageList.get(ChannelType.Club)?.length)
    this.messageList.set(ChannelType.Club, [])
    if (hadLines) this.event(EventType.Chat_Fight_Update, [[]])
  }

  /** Kind 1 is an emoji. */
  faceClick([kind, index]: readonly [kind: number, index: number]): void {
    this.event(EventType.Chat_Face_Click, [kind, index])
  }

  /** Keeps the messages that only the player sees. */
  clear(): void {
    this.unread.clear()
    this.messageList.clear()
    this.curChannelType = null
    this.channelMsgNewTime = 0
    this.channelMsgOldTime = 0
    this.curPanelLen = 0
    this.isBanned = 0
    this.newLastSendTime = 0
    this.sent.clear()
    this.lost.clear()
  }
}
