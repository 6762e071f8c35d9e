import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { AdType } from '#features/payments/ads/adType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the star patterns' draw, and of patterns that can rise. */
export class StarPatternRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { starPatternInfo: patterns, adInfo } = dataHub
    const draw = P.starPatternChouJiangTabView
    this.rule(R.starPatternChouJiang10, draw, () => patterns.getChouJiang10(), [patterns, E.StarPattern_ChouJiang10])
    const isFull = () => patterns.getLuckyValue() >= patterns.getOneLuckyAllValue()
    // The server also lights this dot, so it is only checked when a new value arrives.
    this.hear(patterns, [E.StarPattern_Lucky_Info], () => this.show(R.starPattrenLucky, isFull()))
    this.rule(R.starPatternUpgrade, P.starPatternTabView, () => patterns.getStarPatterRedDot(), [
      patterns,
      E.StarPattern_UpdateRed,
    ])
    this.rule(R.starPatternChouJiangAd, draw, hasAd, [adInfo, E.AdInfo_Update])
  }
}

/** Whether the player can watch an ad. In a build without ads, null leaves the dot as the server has set it. */
function hasAd(): boolean | null {
  const type = AdType.Type_StarPattern
  if (!managerHub.sdkApi.getADisShow()) return null
  return configHub.conditionTemplateList.getAdMaxCount(type) > dataHub.adInfo.getAdInfo(type)
}
