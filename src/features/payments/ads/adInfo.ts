import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { PaymentsText } from '../paymentsText.table'

/** How often the player has watched each kind of rewarded ad, and the function to watch one. */
export class AdInfo extends EventDispatcherBase {
  private readonly _adUseTimes = new Map<number, number>()
  /** End of each cooldown in seconds of server time. */
  private readonly _adCdEndTimeDict = new Map<number, number>()

  updateAd(type: number, uses: number, coolUntil: number): void {
    this._adUseTimes.set(type, uses)
    this._adCdEndTimeDict.set(type, coolUntil)
    this.event(EventType.AdInfo_Update, type)
  }

  getAdInfo(type: number): number {
    return this._adUseTimes.get(type) ?? 0
  }

  getAdRemainTimes(type: number): number {
    const most = configHub.conditionTemplateList.getAdMaxCount(type)
    return most ? most - this.getAdInfo(type) : 0
  }

  getEndWatchAdTime(type: number): number {
    return this._adCdEndTimeDict.get(type) ?? 0
  }

  /** Seconds until the next ad can be watched; negative if it can be watched now. */
  getWatchCoolTime(type: number): number {
    return this.getEndWatchAdTime(type) - now()
  }

  isWatchCoolDown(type: number): boolean {
    return this.getWatchCoolTime(type) > 0
  }

  playAD(type: number): void {
    const { adMessageSender, sdkApi, tipsManager } = managerHub
    if (this.getAdRemainTimes(type) <= 0) tipsManager.showFloatDesc(PaymentsText.noAdsToday)
    else if (this.isWatchCoolDown(type))
      tipsManager.showFloatDesc(
        PaymentsText.adPausesFor,
        dataHub.systemDateInfo.secondsToDateString16(this.getWatchCoolTime(type)),
      )
    else {
      adMessageSender.sendStartAd(type)
      const month = configHub.privilegeCardTemplateList.CardType_Month
      // Players with the month card get the reward without watching.
      if (dataHub.wonderActivityInfo.hasPrivilege(month)) this.onAdComplete(type)
      else sdkApi.playAD(type, this.onAdComplete, this)
    }
  }

  onAdComplete(_type: number): void {
    managerHub.adMessageSender.sendEndAd()
  }

  clear(): void {
    this.clearAll()
  }

  clearAll(): void {
    this._adUseTimes.clear()
    this._adCdEndTimeDict.clear()
  }
}
