import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { PackState } from '#features/payments/pack/packState'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of copper, limited stores, leaderboards, growth training and the packs that are paid once. */
export class GiftRedDotTester extends RedDotTester {
  override initEvent(): void {
    const {
      chaozhiGiftInfo: gifts,
      getGoldInfo: copper,
      growthTrainInfo: train,
      limitStoreInfo: stores,
      rankInfo: ranks,
    } = dataHub
    this.rule(R.getGold, P.getGoldPanel, () => copper.getRed(), [copper, E.GetGoldInfo])
    // All limited stores share one dot.
    this.rule(R.limitDayStroe, P.limitStorePanel, () => stores.getRedState(), [stores, E.Common_RedDot_Update])
    const rankNews = [ranks, E.Common_RedDot_Update] as const
    this.rule(R.gateRank, P.gateRankPanel, () => ranks.getGateRank(), rankNews)
    this.rule(R.fightRank, P.fightRankPanel, () => ranks.getFightRank(), rankNews)
    this.rule(R.kaifuRank, P.boxRankAwardPanel, () => ranks.getKaifuRankRed(), rankNews)
    this.rule(R.growthTrain, P.growthTrainPanel, () => train.getRed(), [train, E.Common_RedDot_Update])
    this.rule(R.chaozhiGift, P.chaozhiGiftPanel, isValueGiftNews, [gifts, E.ChaozhiGift_Info])
    this.rule(R.pigGift, P.pigGiftPanel, isPigGiftNews, [gifts, E.PigGift_Info])
  }
}

function isValueGiftNews(): boolean {
  const { chaozhiGiftInfo: gift } = dataHub
  return gift.getChaozhiIsOpen() && (gift.buyState === PackState.toClaim || AlertType.getIsShow(AlertType.Chaozhi_Red))
}

function isPigGiftNews(): boolean {
  const { chaozhiGiftInfo: gift } = dataHub
  return gift.isShowPigIcon() && (gift.getPigBuyState() === PackState.toClaim || AlertType.getIsShow(AlertType.Pig_Red))
}
