import { EventType as E } from '#config/eventType.table'
import { platform } from '#core/platform'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { SocialText } from '../../socialText.table'
import { ChannelType } from '../channelType'
import { MOST_CHARACTERS } from '../chatInfo'
import type { ChatMessageInfo } from '../chatMessageInfo'
import { ChatFaceView, FACE_KIND } from './chatFaceView'
import { ChatLog } from './chatLog'

type View = typeof import('./chatPanel.view').default

const PROMPT = '点击输入文字'
/** Finds only real tags, since players also write "<5000" and ">_<". */
const TAG = /<\/?[a-z][^>]*>/gi
/** Pause between two requests for the first page, and between the last batch and the layout. */
const PAUSE_MS = 300
/** To load an older page, the player must drag this many pixels further each time. */
const PULL = 50
/** Milliseconds without an answer after which the channel counts as empty, since the server does not answer then. */
const ANSWER_MS = 800
const [CLOSED, OPEN] = [0, 1]

/** The messages of the world channel, with the input below them. */
export class ChatPanel extends BasePanel<View> {
  protected readonly channel: number = ChannelType.World
  private log!: ChatLog
  private faceView: ChatFaceView | null = null
  private unread = 0
  private isReadingHistory = false
  private isAskingForOlder = false
  private lastPull = 0
  private lastFirstPageTime = 0
  private lastBatchTime = 0
  private isInFront = false
  /** The player's club when the list was last emptied. */
  private clubId = 0

  override initUI(): void {
    const { ui } = this
    this.log = new ChatLog(ui.itemList)
    ui.itemList.setScrollCallBack(this.onDrag, this)
    ui.itemList.component!.on('scroll', this.onScroll, this)
    ui.itemList.component!.on('resize', this.onResize, this)
    ui['inputLayer/inputLabel'].setPrompt(PROMPT)
    ui['inputLayer/inputLabel'].component!.on('enter', this.send, this)
    ui['inputLayer/sendBtn'].addTouchCallBack(this.send, this)
    ui['inputLayer/xiaobiaoqinganniu'].addTouchCallBack(this.showFaces, this)
    ui['newMessagePart/HYLTJMDITU01'].addTouchCallBack(this.showNewest, this)
    this.setUiShowHide()
  }

  override resetView(): void {
    this.log.updateTimes()
  }

  override initEvent(): void {
    const { chatInfo, clubInfo } = dataHub
    this.listen(chatInfo, E.Chat_Msg_Update, this.msgAddUpdate)
    this.listen(chatInfo, E.Chat_Face_Click, this.addFace)
    this.listen(chatInfo, E.Chat_FaceView_Close, this.hideFaces)
    this.listen(clubInfo, E.Club_Info, this.onClub)
    this.listen(managerHub.gameDispatcher, E.Login_Bin_Finish, this.setUiShowHide)
  }

  override setParams(): void {
    super.setParams()
    if (this.isInFront) return
    this.isInFront = true
    this.takeChannel()
  }

  override hide(): void {
    super.hide()
    this.isInFront = false
    this.stopTick(this.firstPageTick)
    this.hideFaces()
  }

  protected canSpeak(): boolean {
    return true
  }

  /** The event also comes when another member signs in or joins, which must not disturb a reader. */
  private onClub(): void {
    if (dataHub.clubInfo.getGuidId() !== this.clubId) this.setUiShowHide()
  }

  /** Empties the list and loads it again. */
  setUiShowHide(): void {
    const { ui } = this
    this.clubId = dataHub.clubInfo.getGuidId()
    const canSpeak = this.canSpeak()
    ui.inputLayer.setVisible(canSpeak)
    ui.noMessagePart.hide()
    ui.notInClubPart.setVisible(!canSpeak)
    if (!canSpeak) this.hideFaces()
    this.log.clear()
    this.leaveHistory()
    this.isAskingForOlder = false
    if (this.isInFront) this.takeChannel()
  }

  /** Tells `ChatInfo` and the server that this list is open, since they only support one open list. */
  private takeChannel(): void {
    const { chatInfo } = dataHub
    chatInfo.curChannelType = this.channel
    chatInfo.channelMsgNewTime = this.log.newestTime
    chatInfo.channelMsgOldTime = this.log.oldestTime
    this.takeBack()
    this.startTick(this.firstPageTick)
    // Sends the first request at once: a window that opens waits only for requests that were sent by then.
    this.firstPageTick()
  }

  private firstPageTick(): void {
    if (platform.frame.realNow - this.lastFirstPageTime <= PAUSE_MS) return
    this.lastFirstPageTime = platform.frame.realNow
    this.stopTick(this.firstPageTick)
    managerHub.chatMessageSender.chatPanelOpen(this.channel, OPEN, 0)
    this.startTimer(ANSWER_MS, this.showIfSilent)
  }

  private showIfSilent(): void {
    this.ui.noMessagePart.setVisible(this.canSpeak() && this.log.newestTime === 0)
  }

  // ---- lines

  /** `batch` has the newest message first. */
  msgAddUpdate(channel: number, batch: readonly ChatMessageInfo[], isNewer: boolean): void {
    if (channel !== this.channel || !this.canSpeak()) return
    const { ui, log } = this
    ui.noMessagePart.hide()
    if (!isNewer) this.isAskingForOlder = false
    const lines = batch.filter(line => !log.has(line))
    if (lines.length === 0) return
    for (const line of isNewer ? lines.reverse() : lines) log.add(line, isNewer)
    if (isNewer && lines.some(line => line.isSelf())) this.leaveHistory()
    ui.newMessagePart.setVisible(this.isReadingHistory)
    ui['newMessagePart/label2'].setStringById(SocialText.unreadMessages, ++this.unread)
    this.lastBatchTime = platform.frame.realNow
    this.startTick(this.layoutTick)
    this.layoutTick()
  }

  /** The window opens when its first lines have their places. */
  protected override get lacksPage(): boolean {
    return this.log.isUnplaced
  }

  /** The first lines get their places at once, and again after the pause, when their faces have come. */
  private layoutTick(): void {
    const isOver = platform.frame.realNow - this.lastBatchTime > PAUSE_MS
    if (!this.log.isUnplaced && !(isOver && this.log.isLoaded)) return
    if (isOver) this.stopTick(this.layoutTick)
    this.log.layOut(!this.isReadingHistory)
  }

  // ---- scrolling

  /** Also called for the mouse wheel and for coasting, which are no drags. */
  private onScroll(): void {
    this.log.showRowsInSight()
    if (this.log.isAtBottom) this.leaveHistory()
    else if (!this.isReadingHistory) {
      this.isReadingHistory = true
      this.unread = 0
    }
  }

  /** Keeps the newest line in sight, for example when the phone is turned. */
  private onResize(): void {
    if (!this.isReadingHistory) this.log.jumpToBottom()
    this.log.showRowsInSight()
  }

  private onDrag(): void {
    const { scrollY } = this.log
    if (scrollY - this.lastPull > -PULL || this.isAskingForOlder) return
    this.lastPull = scrollY
    this.isAskingForOlder = true
    this.ui.itemList.stopScroll()
    managerHub.chatMessageSender.chatPanelOpen(this.channel, OPEN, dataHub.chatInfo.channelMsgOldTime)
  }

  private leaveHistory(): void {
    this.unread = 0
    this.isReadingHistory = false
    this.ui.newMessagePart.hide()
  }

  private showNewest(): void {
    this.leaveHistory()
    this.log.jumpToBottom()
  }

  // ---- writing

  private send(): void {
    const { chatInfo } = dataHub
    const { tipsManager, filterManager } = managerHub
    const input = this.ui['inputLayer/inputLabel']
    this.hideFaces()
    const typed = [...input.getCurrentText()]
    if (typed.length > MOST_CHARACTERS) tipsManager.showFloatDesc(SocialText.messageTooLong)
    const words = typed
      .slice(0, MOST_CHARACTERS)
      .join('')
      .replace(/[\p{Cc}\u2028\u2029]/gu, '')
      .replace(TAG, '')
    if (words.trim() === '' || words === PROMPT) tipsManager.showFloatDesc(SocialText.messageEmpty)
    else if (chatInfo.checkCanSend(this.channel, true)) {
      input.setString('')
      filterManager.sendChat(this.channel, ChannelType.Common_msg, words, () => {
        if (input.component?.text === '') input.setString(words)
      })
      chatInfo.setChannelLastSendTime(platform.frame.realNow)
      this.takeBack()
    }
  }

  /** Puts a text that was lost with the connection back into the field, unless the player has written something there. */
  private takeBack(): void {
    const input = this.ui['inputLayer/inputLabel']
    if (input.getCurrentText() === '') input.setString(dataHub.chatInfo.takeLost(this.channel))
  }

  private showFaces(): void {
    if (!this.faceView) {
      this.faceView = new ChatFaceView()
      this.ui.facePot.addNode(this.faceView)
    }
    this.ui.facePot.show()
  }

  private hideFaces(): void {
    this.ui.facePot.hide()
  }

  private addFace(kind: number, index: number): void {
    const input = this.ui['inputLayer/inputLabel']
    if (kind === FACE_KIND && this.isInFront) input.setString(`${input.getCurrentText()} #${index}`)
  }

  override dispose(): void {
    for (const channel of [ChannelType.World, ChannelType.Club]) managerHub.chatMessageSender.chatPanelOpen(channel, CLOSED, 0)
    dataHub.chatInfo.curChannelType = null
    this.ui.itemList.component?.off('scroll', this.onScroll, this)
    super.dispose()
  }
}

/** The chat of the player's club. */
export class ChatGuildPanel extends ChatPanel {
  protected override readonly channel = ChannelType.Club

  protected override canSpeak(): boolean {
    return dataHub.clubInfo.hasClub()
  }
}
