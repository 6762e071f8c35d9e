import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { clientRedDotType } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { configHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type * as M from './messages'
import type { ValorBattleDuanTemplateInfo } from './valorBattleDuanTemplateList'

export type ValorBattlePlayerInfo = Infer<typeof M.ValorBattleListMessage>['players'][number]
export type ValorBattleRankInfo = Infer<typeof M.ValorBattleRankMessage>['ranks'][number]
export type ValorBattleLogInfo = Infer<typeof M.ValorBattleLogMessage>['logs'][number]
export type ValorBattleTeamInfo = Infer<typeof M.ValorBattleTeamMessage>
export type ValorBattleFightResultsInfo = Infer<typeof M.ValorBattleFightMessage>
/** One of the first three players. Unlike in the message, `styleId` and `wingId` are figures. */
export type ValorBattleKingInfo = Omit<Infer<typeof M.ValorBattleKingMessage>['kings'][number], 'heroes'> & {
  heroes: HeroItemInfo[]
}

/** The valor ladder. Times are in seconds of server time. */
export class ValorBattleInfo extends EventDispatcherBase {
  readonly STATUS_NOSETTLE_PLAY = 1
  readonly STATUS_SETTLE_PLAY = 2
  readonly STATUS_NOSETTLE_RESULT = 3
  readonly STATUS_SETTLE_RESULT = 4

  /** The defence team of the last requested opponent. */
  infoDataList: ValorBattleTeamInfo | null = null
  /** The result of the last challenge, until the result screen has shown it. */
  fightResultsInfo: ValorBattleFightResultsInfo | null = null

  private times: Infer<typeof M.ValorBattleTimeMessage> = { dayEndTime: 0, seasonEndTime: 0, status: 0, battleTime: 0 }
  /** Duan 0 means none. `lastOpenDuan` is the duan that the player saw last. */
  private standing: Infer<typeof M.ValorBattleInfoMessage> = { lastOpenDuan: 0, curDuan: 0, rank: 0 }
  private tickets: Infer<typeof M.ValorBattleTicketMessage> = { ticketCount: 0, boughtCount: 0 }
  private group: readonly ValorBattlePlayerInfo[] = []
  private logs: readonly ValorBattleLogInfo[] = []

  updateTime(times: Infer<typeof M.ValorBattleTimeMessage>): void {
    const { status } = times
    const opens = status !== this.times.status && (status === this.STATUS_NOSETTLE_PLAY || status === this.STATUS_SETTLE_PLAY)
    if (opens && managerHub.uiManager.hasShowPanel(PanelId.valorBattleMainPanel))
      managerHub.valorBattleMessageSender.requestList()
    this.times = times
    this.event(EventType.ValorBattle_UpdateTime)
  }

  updateRank(standing: Infer<typeof M.ValorBattleInfoMessage>): void {
    this.standing = standing
    this.event(EventType.ValorBattle_UpdateRank)
  }

  updateTicket(tickets: Infer<typeof M.ValorBattleTicketMessage>): void {
    this.tickets = tickets
    this.event(EventType.ValorBattle_UpdateTicket)
  }

  updatePlayerList(players: readonly ValorBattlePlayerInfo[]): void {
    this.group = players
    this.event(EventType.ValorBattle_PlayerRankList)
  }

  updateLogList(logs: readonly ValorBattleLogInfo[]): void {
    this.logs = logs
    this.event(EventType.ValorBattle_UpdateRank)
  }

  // ---- phases

  isSettleDay(): boolean {
    return this.times.status === this.STATUS_SETTLE_PLAY || this.times.status === this.STATUS_SETTLE_RESULT
  }

  isResulting(): boolean {
    return this.times.status === this.STATUS_NOSETTLE_RESULT || this.times.status === this.STATUS_SETTLE_RESULT
  }

  getRemainDayEndTime(): number {
    return this.times.dayEndTime - now()
  }

  getRemainSeasonEndTime(): number {
    return this.times.seasonEndTime - now()
  }

  /** Seconds until the fights end, or, after them, until the results are ready. */
  getRemainBattleEndTime(): number {
    return this.times.battleTime - now()
  }

  // ---- the player's standing

  hasDuan(): boolean {
    return this.standing.curDuan > 0
  }

  getCurDuan(): number {
    return this.standing.curDuan || 1
  }

  getCurDuanTemp(): ValorBattleDuanTemplateInfo | null {
    return configHub.valorBattleDuanTemplateList.getTemp(this.getCurDuan())
  }

  getCurDuanName(): string {
    return (this.hasDuan() && this.getCurDuanTemp()?.name) || ''
  }

  isMaxDuan(): boolean {
    return this.hasDuan() && !!this.getCurDuanTemp()?.isMaxDuan()
  }

  /** The duan that the player would get if the day ended now. */
  getChangeDuan(): number {
    return this.getCurDuanTemp()?.getNextDuan(this.getRank(), this.getPlayerRankCount()) ?? this.getCurDuan()
  }

  getOpenLastDuan(): number {
    return this.standing.lastOpenDuan
  }

  getRank(): number {
    return this.standing.rank
  }

  getPlayerRankCount(): number {
    return this.group.length
  }

  getRankInfo(rank: number): ValorBattlePlayerInfo | undefined {
    return this.group[rank - 1]
  }

  getLogInfo(): readonly ValorBattleLogInfo[] {
    return this.logs
  }

  // ---- tickets

  getTicketCount(): number {
    return this.tickets.ticketCount
  }

  getBuyTicketCount(): number {
    return this.tickets.boughtCount
  }

  hasTicket(): boolean {
    return this.getTicketCount() > 0
  }

  isMaxTicketCount(): boolean {
    return this.getTicketCount() >= configHub.conditionTemplateList.getValorBattleTicketMaxCount()
  }

  // ---- the screen

  isOpen(): boolean {
    return isSystemOpen(PanelId.valorBattleMainPanel)
  }

  setOpenPanel(): void {
    managerHub.redDotManager.saveDayRedDot(clientRedDotType.valorBattleDay)
    this.event(EventType.ValorBattle_UpdateRed)
  }

  hasRed(): boolean {
    if (!this.isOpen() || this.isResulting() || (this.isMaxDuan() && this.getRank() === 1)) return false
    return managerHub.redDotManager.getDayRedDot(clientRedDotType.valorBattleDay) && this.hasTicket()
  }

  /** The duans are passed as parameters, since the server's answer may change them before the panel is built. */
  checkShowUpEffect(): void {
    const { lastOpenDuan, curDuan } = this.standing
    if (curDuan > lastOpenDuan) managerHub.uiManager.showPanel(PanelId.valorBattleUpPanel, [lastOpenDuan, curDuan])
  }

  clear(): void {
    clearFields(this)
  }
}
