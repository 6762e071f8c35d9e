import { EventType } from '#config/eventType.table'
import { ScoreRankPanel } from '#features/ladders/widgets/scoreRankPanel'
import { dataHub, managerHub } from '#hubs'

/** The ranking by stars. */
export class SailCopyRankPanel extends ScoreRankPanel {
  protected readonly icon = 'star'

  override initUI(): void {
    super.initUI()
    this.drawOwn(0, 0, dataHub.selfPlayerInfo.fight)
  }

  override initEvent(): void {
    this.listen(dataHub.rankInfo, EventType.Rank_Info_Update, this.updateView)
  }

  override askServer(): void {
    managerHub.rankMessageSender.sendUpdateRankInfo(dataHub.sailInfo.rankType)
  }

  private updateView(type?: number): void {
    const { rankInfo, sailInfo, selfPlayerInfo } = dataHub
    if (type !== sailInfo.rankType) return
    const own = rankInfo.selfRankInfos.get(type)
    this.drawRanks(rankInfo.getRankTypeList(type).map(row => ({ ...(row as Required<typeof row>), score: row.value ?? 0 })))
    this.drawOwn(own?.rank ?? 0, own?.value ?? 0, selfPlayerInfo.fight)
  }

  override dispose(): void {
    managerHub.rankMessageSender.sendCloseRankPanel()
    super.dispose()
  }
}
