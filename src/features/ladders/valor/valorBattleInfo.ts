import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub } from '#hubs'
import type { ValorBattleInfoMessage, ValorBattleTimeMessage } from './messages'

/** The valor ladder. Times are in seconds of server time. */
export class ValorBattleInfo extends EventDispatcherBase {
  readonly STATUS_NOSETTLE_PLAY = 1
  readonly STATUS_SETTLE_PLAY = 2
  readonly STATUS_NOSETTLE_RESULT = 3
  readonly STATUS_SETTLE_RESULT = 4

  status = 0
  dayEndTime = 0
  seasonEndTime = 0
  battleTime = 0
  /** 0 = no grade. */
  curDuan = 0
  /** The grade that the player saw last. */
  lastOpenDuan = 0
  rank = 0

  updateTime(times: Infer<typeof ValorBattleTimeMessage>): void {
    Object.assign(this, times)
    this.event(EventType.ValorBattle_UpdateTime)
  }

  updateRank(standing: Infer<typeof ValorBattleInfoMessage>): void {
    Object.assign(this, standing)
    this.event(EventType.ValorBattle_UpdateRank)
  }

  isSettleDay(): boolean {
    return this.status === this.STATUS_SETTLE_PLAY || this.status === this.STATUS_SETTLE_RESULT
  }

  isResulting(): boolean {
    return this.status === this.STATUS_NOSETTLE_RESULT || this.status === this.STATUS_SETTLE_RESULT
  }

  getRemainDayEndTime(): number {
    return this.dayEndTime - now()
  }

  getRemainSeasonEndTime(): number {
    return this.seasonEndTime - now()
  }

  hasDuan(): boolean {
    return this.curDuan > 0
  }

  getCurDuanName(): string {
    return configHub.valorBattleDuanTemplateList.getTemp(this.curDuan)?.name ?? ''
  }

  clear(): void {
    this.status = this.battleTime = this.curDuan = this.lastOpenDuan = this.rank = 0
  }
}
