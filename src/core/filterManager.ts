import { EventType } from '../config/eventType.table'
import { PanelId } from '../config/panelId.table'
import { configHub, dataHub, managerHub } from '../hubs'

/** Milliseconds of server time after which a text counts as passed. */
const PATIENCE = 2000
const FLAGGED = 1
const COMMON_MESSAGE = 1
const RENAME = 2
const REFUSED_TEXT = 10000770

/** What the platform's text check is told about the place of a text. */
const Report = { clubName: 12, selfName: 13, clubNotice: 14 } as const
/** The same for chat lines, by their channel: world and club. */
const chatReports: Readonly<Record<number, number>> = { 1: 1, 2: 3 }

interface Request {
  readonly content: string
  completeTime: number
  /** Carries the checked text out. */
  readonly pass: () => void
  /** Shows a flagged text to its writer alone. */
  readonly keep?: () => void
}

interface Answer {
  checkCode: number | string
  display: number | string
  content: string
}

/** Every text that a player writes for others passes the platform's check and the own list of words. */
export class FilterManager {
  /** Texts under check, the newest last. */
  private _list: Request[] = []

  sendChat(channel: number, type: number, content: string): void {
    const request: Request = {
      content,
      completeTime: 0,
      pass: () => managerHub.chatMessageSender.sendChatMsg(channel, type, content),
      keep: () => dataHub.chatInfo.setSelfMsg(channel, type, content),
    }
    const place = type === COMMON_MESSAGE && chatReports[channel]
    if (place) this.check(place, request)
    else this.doHandler(0, 0, request)
  }

  sendSelfNick(sex: number, content: string): void {
    this.check(Report.selfName, {
      content,
      completeTime: 0,
      pass: () => managerHub.commonMessageSender.sendRename(sex, content),
    })
  }

  sendClubNotice(content: string): void {
    this.check(Report.clubNotice, {
      content,
      completeTime: 0,
      pass: () => {
        dataHub.clubInfo.event(EventType.Club_EditorNotice, content)
        managerHub.uiManager.closePanel(PanelId.clubEditorNoticePanel)
      },
    })
  }

  /** A new club's name goes back to the dialog that founds it. */
  sendClubName(showType: number, content: string): void {
    this.check(Report.clubName, {
      content,
      completeTime: 0,
      pass: () => {
        if (showType === RENAME) managerHub.clubMessageSender.sendClubName(content)
        else dataHub.clubInfo.event(EventType.Club_RenameEditor, content)
        managerHub.uiManager.closePanel(PanelId.clubEditorNamePanel)
      },
    })
  }

  /** The platform's answer: it names its request by the text alone. */
  chatReprotCallBack({ checkCode, display, content }: Answer): void {
    const at = this._list.findLastIndex(request => request.content === content)
    if (at < 0) return
    const [request] = this._list.splice(at, 1)
    this.stopWhenDone()
    this.doHandler(Number(checkCode), Number(display), request)
  }

  private check(place: number, request: Request): void {
    request.completeTime = dataHub.systemDateInfo.getSystemTime() + PATIENCE
    this._list.push(request)
    managerHub.tickManager.addTick(this.tick, this)
    managerHub.sdkApi.chatReport(place, request.content)
  }

  private tick(): void {
    const now = dataHub.systemDateInfo.getSystemTime()
    const late = this._list.filter(request => now >= request.completeTime)
    if (late.length === 0) return
    this._list = this._list.filter(request => !late.includes(request))
    this.stopWhenDone()
    for (const request of late) this.doHandler(0, 0, request)
  }

  private stopWhenDone(): void {
    if (this._list.length === 0) managerHub.tickManager.removeTick(this.tick, this)
  }

  private doHandler(checkCode: number, display: number, { content, pass, keep }: Request): void {
    const illegal = configHub.filterTemplateList.checkIsIllegal(content)
    if (!illegal && checkCode !== FLAGGED) pass()
    else if (!illegal && display === 1 && keep) keep()
    else managerHub.tipsManager.showFloatDesc(REFUSED_TEXT)
  }
}
