/*
 * Links events of the shop data to the red dots of its packs and stores. initEvent registers an
 * update method for each source, and each method works out its dots afresh from dataHub and passes
 * the result to show. The class keeps no state of its own, so an update may run repeatedly and in
 * any order.
 */
import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { PackState } from './messages'

/** The dots of copper, limited stores, leaderboards, growth training and the packs that are paid once. */
export class GiftRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { chaozhiGiftInfo, getGoldInfo, growthTrainInfo, limitStoreInfo, rankInfo, selfPlayerInfo } = dataHub
    this.watch(getGoldInfo, [EventType.GetGoldInfo], this.updateGetGoldRed)
    this.watch(limitStoreInfo, [EventType.Common_RedDot_Update], this.updateLimitRed)
    this.watch(rankInfo, [EventType.Common_RedDot_Update], this.updateKaifuRankRed)
    this.watch(chaozhiGiftInfo, [EventType.ChaozhiGift_Info], this.updateChaozhiRed)
    this.watch(growthTrainInfo, [EventType.Common_RedDot_Update], this.updateGrowthRed)
    this.watch(chaozhiGiftInfo, [EventType.PigGift_Info], this.updatePigRed)
    // The pig dot is also recomputed when the role day or the gate changes, so it can change
    // without a new pig gift message.
    this.watch(managerHub.gameDispatcher, [EventType.PlayerInfo_Update_RoleDay], this.updatePigRed)
    this.watch(selfPlayerInfo, [EventType.Gate_Update], this.updatePigRed)
  }

  private updateGetGoldRed(): void {
    this.show(RedDot.getGold, dataHub.getGoldInfo.getRed())
  }

  /** All limited stores share one dot. */
  private updateLimitRed(): void {
    this.show(RedDot.limitDayStroe, dataHub.limitStoreInfo.getRedState())
  }

  private updateKaifuRankRed(): void {
    // One event serves three dots, so all three are set again whichever ranking changed.
    const { rankInfo } = dataHub
    this.show(RedDot.gateRank, rankInfo.getGateRank())
    this.show(RedDot.fightRank, rankInfo.getFightRank())
    this.show(RedDot.kaifuRank, rankInfo.getKaifuRankRed())
  }

  private updateChaozhiRed(): void {
    const { chaozhiGiftInfo: gift } = dataHub
    const { alertType } = configHub
    // Wrapped in a function so that the alert is looked up only if the gift is open. A claimable
    // gift lights the dot whatever the alert says.
    const calls = () => gift.buyState === PackState.toClaim || alertType.getIsShow(alertType.Chaozhi_Red)
    this.show(RedDot.chaozhiGift, gift.getChaozhiIsOpen() && calls())
  }

  private updateGrowthRed(): void {
    this.show(RedDot.growthTrain, dataHub.growthTrainInfo.getRed())
  }

  private updatePigRed(): void {
    const { chaozhiGiftInfo: gift } = dataHub
    const { alertType } = configHub
    // As with the value gift, this runs only while the icon is shown, but the state comes from
    // getPigBuyState().
    const calls = () => gift.getPigBuyState() === PackState.toClaim || alertType.getIsShow(alertType.Pig_Red)
    this.show(RedDot.pigGift, gift.isShowPigIcon() && calls())
  }
}
