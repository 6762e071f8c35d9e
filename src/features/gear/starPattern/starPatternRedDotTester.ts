import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { AdType } from '#features/shops/ads/adType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class StarPatternRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { starPatternInfo: info, adInfo, heroInfoList, selfPlayerInfo } = dataHub
    this.watch(info, [EventType.StarPattern_ChouJiang10], () => this.show(RedDot.starPatternChouJiang10, info.getChouJiang10()))
    this.watch(info, [EventType.StarPattern_Lucky_Info], () =>
      this.show(RedDot.starPattrenLucky, info.getLuckyValue() >= info.getOneLuckyAllValue()),
    )
    this.watch(info, [EventType.StarPattern_UpdateRed], () => this.show(RedDot.starPatternUpgrade, info.getStarPatterRedDot()))
    // At a log-in the heroes arrive before the gate that unlocks their slots, so a new gate checks them again.
    this.watch(selfPlayerInfo, [EventType.Gate_Update], () => heroInfoList.checkHeroStarPatternRedDot())
    this.watch(adInfo, [EventType.AdInfo_Update], (type: number) => {
      if (type !== AdType.Type_StarPattern || !managerHub.sdkApi.getADisShow()) return
      const most = configHub.conditionTemplateList.getAdMaxCount(type)
      this.show(RedDot.starPatternChouJiangAd, most > adInfo.getAdInfo(type))
    })
  }
}
