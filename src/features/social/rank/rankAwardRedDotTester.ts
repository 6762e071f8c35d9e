import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Red dots for the races' daily gifts. */
export class RankAwardRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.updateRed)
    this.watch(dataHub.rankInfo, [EventType.Rank_Info_Update, EventType.Rank_DayAward_Update], this.updateRed)
  }

  private updateRed(): void {
    const { rankInfo: ranks } = dataHub
    const { mount_RankType, wing_RankType, elf_RankType } = configHub.rankAwardTemplateList
    this.show(RedDot.gemRank, ranks.hasGemRankRed())
    this.show(RedDot.handBookRushRank, ranks.hasRushRankRed(0))
    this.show(RedDot.advancePrisonRushRank, ranks.hasRushRankRed(1))
    this.show(RedDot.mountRankRed, !ranks.getRankDayAwardIsGet(mount_RankType))
    this.show(RedDot.wingRankRed, !ranks.getRankDayAwardIsGet(wing_RankType))
    this.show(RedDot.elfRankAwardRed, !ranks.getRankDayAwardIsGet(elf_RankType))
  }
}
