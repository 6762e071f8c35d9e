import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Red dots for the races' daily gifts. */
export class RankAwardRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { rankInfo: ranks } = dataHub
    const race = (redDotId: number, panelId: number, isLit: () => boolean) =>
      this.rule(redDotId, panelId, isLit, [ranks, E.Rank_Info_Update, E.Rank_DayAward_Update])
    const hasGift = (type: 'mount_RankType' | 'wing_RankType' | 'elf_RankType') => () =>
      !ranks.getRankDayAwardIsGet(configHub.rankAwardTemplateList[type])
    race(R.gemRank, P.gemRankAwardPanel, () => ranks.hasGemRankRed())
    race(R.handBookRushRank, P.handBookRushRankPanel, () => ranks.hasRushRankRed(0))
    race(R.advancePrisonRushRank, P.advancePrisonRushRankPanel, () => ranks.hasRushRankRed(1))
    race(R.mountRankRed, P.mountRankAwardPanel, hasGift('mount_RankType'))
    race(R.wingRankRed, P.wingRankAwardPanel, hasGift('wing_RankType'))
    race(R.elfRankAwardRed, P.elfRankAwardPanel, hasGift('elf_RankType'))
  }
}
