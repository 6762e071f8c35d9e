import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub } from '#hubs'

/** The valor ladder. Times are in seconds of server time. */
export class ValorBattleInfo extends EventDispatcherBase {
  readonly STATUS_NOSETTLE_PLAY = 1
  readonly STATUS_SETTLE_PLAY = 2
  readonly STATUS_NOSETTLE_RESULT = 3
  readonly STATUS_SETTLE_RESULT = 4

  status = 0
  dayEndTime = 0
  seasonEndTime = 0
  /** 0 = no grade. */
  curDuan = 0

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
    this.status = this.curDuan = 0
  }
}
