import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type * as M from './messages'
import type { TxohTemplateInfo } from './txohTemplateList'

export type WinnerLog = Infer<typeof M.ChosenEmperorLogsMessage>['logs'][number]

/** The only row of a log without winners. */
const NO_WINNER: WinnerLog = { time: 0, name: '', lotteryCount: 0 }

/** One emperor draw. */
export class ChosenEmperorItemInfo extends EventDispatcherBase {
  id = 0
  txohTemplateInfo: TxohTemplateInfo | null = null
  isOpen = false
  /** In seconds of server time. A draw may stay open after this time. */
  endTime = 0
  curStage?: number
  /** Entries in the current stage: those of all players, and the player's own. */
  lotteryCount?: number
  selfLottery?: number
  /** The latest first. */
  logsList: readonly WinnerLog[] = []
  /** The common awards in the order in which the draw screen last showed them. */
  showAwardInfoList: ItemInfo[] = []

  setId(id: number): void {
    this.id = id
    this.txohTemplateInfo = configHub.txohTemplateList.getItem(id)
  }

  onUpdateOpen(isOpen: boolean, endTime: number): void {
    this.isOpen = isOpen
    this.endTime = endTime
    this.event(EventType.ChosenEmperor_Open)
  }

  onUpdateInfo(curStage: number, lotteryCount: number): void {
    this.curStage = curStage
    this.lotteryCount = lotteryCount
    this.event(EventType.ChosenEmperor_Info)
  }

  onUpdateBuy(selfLottery: number): void {
    this.selfLottery = selfLottery
    this.event(EventType.ChosenEmperor_Buy)
  }

  onUpdateLogs(logs: readonly WinnerLog[]): void {
    this.logsList = logs
    this.event(EventType.ChosenEmperor_Logs)
  }
}

/** All emperor draws that the server has sent. */
export class ChosenEmperorInfoList extends EventDispatcherBase {
  /** True when a winner was drawn and the player has not looked yet. */
  isOpenAward = false
  private readonly draws = new Map<number, ChosenEmperorItemInfo>()

  receiveOpen({ id, isOpen, endTime }: Infer<typeof M.ChosenEmperorOpenMessage>): void {
    this.getItemInfo(id).onUpdateOpen(isOpen, endTime)
    this.event(EventType.ChosenEmperorList_Open_Update)
    if (!isOpen) this.setOpenNotice()
  }

  receiveInfo({ id, curStage, lotteryCount }: Infer<typeof M.ChosenEmperorInfoMessage>): void {
    this.getItemInfo(id).onUpdateInfo(curStage, lotteryCount)
  }

  receiveBuy({ id, selfLottery }: Infer<typeof M.ChosenEmperorBuyMessage>): void {
    this.getItemInfo(id).onUpdateBuy(selfLottery)
  }

  receiveLogs({ id, logs }: Infer<typeof M.ChosenEmperorLogsMessage>): void {
    this.getItemInfo(id).onUpdateLogs(logs.length > 0 ? logs.toSorted((a, b) => b.time - a.time) : [NO_WINNER])
  }

  receiveNotice(isOpenAward: boolean): void {
    this.isOpenAward = isOpenAward
    this.event(EventType.ChosenEmperorList_isOpenAward)
  }

  /** Removes the notice of a new winner. */
  setOpenNotice(): void {
    this.receiveNotice(false)
  }

  /** Called when the player opens the draw screen: puts out its dot for today. */
  updateOhRed(): void {
    AlertType.saveAlert(AlertType.OHChosenEmperor_Red)
    this.event(EventType.ChosenEmperorList_AlertRed_Update)
  }

  getItemInfo(id: number): ChosenEmperorItemInfo {
    return getOrMake(this.draws, id, () => {
      const draw = new ChosenEmperorItemInfo()
      draw.setId(id)
      return draw
    })
  }

  /** The first open draw of the type. */
  getItemInfoByType(type: number): ChosenEmperorItemInfo | undefined {
    return [...this.draws.values()].find(draw => draw.isOpen && draw.txohTemplateInfo?.type === type)
  }

  /** The draw that the screens show. */
  getOpenDraw(): ChosenEmperorItemInfo | undefined {
    return this.getItemInfoByType(configHub.txohTemplateList.TXOH_TYPE)
  }

  getOhIsOpen(): boolean {
    return !!this.getOpenDraw() && isSystemOpen(PanelId.chosenEmperorPanel)
  }

  clear(): void {
    this.draws.clear()
    this.isOpenAward = false
  }
}
