import { platform } from '#core/platform'
import { TEXT_CHECK } from '#engine/waits'
import { configHub, dataHub, managerHub } from '#hubs'
import { SharedText } from './sharedText.table'

const FLAGGED = 1
const COMMON_MESSAGE = 1

/** Tells the platform's text check where a text is used. */
const Report = { clubName: 12, selfName: 13, clubNotice: 14 } as const
/** The same for chat lines, by their channel: world and club. */
const chatReports: Readonly<Record<number, number>> = { 1: 1, 2: 3 }

const SdkType = { ChatType: 1, Club_Notice: 2, Club_Name: 3, Self_Name: 4 } as const

type Text = { readonly content: string } & (
  | { readonly sdkType: typeof SdkType.ChatType; readonly channelType: number; readonly msgType: number; refused(): void }
  | { readonly sdkType: typeof SdkType.Club_Notice }
  | { readonly sdkType: typeof SdkType.Club_Name; readonly showType: number }
  | { readonly sdkType: typeof SdkType.Self_Name; readonly sex: number }
)

type Request = Text & { readonly completeTime: number }

interface Answer {
  checkCode: number | string
  display: number | string
  content: string
}

/** Every text that a player writes for others passes the platform's check and the game's list of words. */
export class FilterManager {
  /** Texts under check, the newest last. */
  private _list: Request[] = []

  /** `refused` gives the writer his line back, to change it. */
  sendChat(channelType: number, msgType: number, content: string, refused: () => void): void {
    const text: Text = { sdkType: SdkType.ChatType, content, channelType, msgType, refused }
    const place = msgType === COMMON_MESSAGE && chatReports[channelType]
    if (place) this.check(place, text)
    else this.doHandler(0, 0, text)
  }

  sendSelfNick(sex: number, content: string): void {
    this.check(Report.selfName, { sdkType: SdkType.Self_Name, content, sex })
  }

  sendClubNotice(content: string): void {
    this.check(Report.clubNotice, { sdkType: SdkType.Club_Notice, content })
  }

  sendClubName(showType: number, content: string): void {
    this.check(Report.clubName, { sdkType: SdkType.Club_Name, content, showType })
  }

  /** The platform's answer: only the text tells which request it belongs to. */
  chatReprotCallBack({ checkCode, display, content }: Answer): void {
    const at = this._list.findLastIndex(request => request.content === content)
    if (at < 0) return
    const [request] = this._list.splice(at, 1)
    this.stopWhenDone()
    this.doHandler(Number(checkCode), Number(display), request)
  }

  private check(place: number, text: Text): void {
    this._list.push({ ...text, completeTime: platform.frame.realNow + TEXT_CHECK })
    managerHub.tickManager.addTick(this.tick, this)
    managerHub.sdkApi.chatReport(place, text.content)
  }

  private tick(): void {
    const now = platform.frame.realNow
    const late = this._list.filter(request => now >= request.completeTime)
    if (late.length === 0) return
    this._list = this._list.filter(request => !late.includes(request))
    this.stopWhenDone()
    for (const request of late) this.doHandler(0, 0, request)
  }

  private stopWhenDone(): void {
    if (this._list.length === 0) managerHub.tickManager.removeTick(this.tick, this)
  }

  private doHandler(checkCode: number, display: number, text: Text): void {
    const illegal = configHub.filterTemplateList.checkIsIllegal(text.content)
    if (!illegal && checkCode !== FLAGGED) carryOut(text)
    // Only the writer sees a flagged line.
    else if (!illegal && display === 1 && text.sdkType === SdkType.ChatType)
      dataHub.chatInfo.setSelfMsg(text.channelType, text.msgType, text.content)
    else {
      managerHub.tipsManager.showFloatDesc(SharedText.wordsRefused)
      if (text.sdkType === SdkType.ChatType) text.refused()
    }
  }
}

function carryOut(text: Text): void {
  const { content } = text
  switch (text.sdkType) {
    case SdkType.ChatType:
      managerHub.chatMessageSender.sendChatMsg(text.channelType, text.msgType, content)
      break
    case SdkType.Club_Notice:
      dataHub.clubInfo.noticeChecked(content)
      break
    case SdkType.Club_Name:
      dataHub.clubInfo.nameChecked(content, text.showType)
      break
    case SdkType.Self_Name:
      managerHub.commonMessageSender.sendRename(text.sex, content)
  }
}
