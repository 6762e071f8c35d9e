import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { PackState } from '#features/payments/pack/packState'
import { configHub } from '#hubs'
import { isDealBundle } from './dailyDeals'

/** The small packs of the day. */
export class DailyDealInfo extends EventDispatcherBase {
  private _openDay = 0
  private _rewardDay = 0
  /** States: 0 can be bought, 1 can be claimed, 2 done. */
  private readonly _stateMap = new Map<number, number>()
  private _redDot = false

  updateOpenDay(openDay: number, rewardDay: number): void {
    this._openDay = openDay
    this._rewardDay = rewardDay
  }

  updateRewardState(packs: readonly { id: number; state: number }[], clearFirst = false): void {
    if (clearFirst) this._stateMap.clear()
    for (const { id, state } of packs) this._stateMap.set(id, state)
    const { payGiftTemplateList } = configHub
    const today = payGiftTemplateList.getTempList(payGiftTemplateList.DailyDeal)
    this.setDailyDealRedDot(today.some(pack => !isDealBundle(pack) && this.getRewardState(pack.id) === PackState.toClaim))
    this.event(EventType.DailyDeal_UpdateRewardState)
  }

  getRewardState(packId: number): number {
    return this._stateMap.get(packId) ?? 0
  }

  getOpenDay(): number {
    return this._openDay
  }

  getRewardDay(): number {
    return this._rewardDay
  }

  getDailyDealRedDot(): boolean {
    return this._redDot
  }

  setDailyDealRedDot(isRed: boolean): void {
    this._redDot = isRed
    this.event(EventType.DailyDeal_RedDot)
  }

  clear(): void {
    clearFields(this)
  }
}
