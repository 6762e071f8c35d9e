/*
 * Shows a ladder scored by stars, with the player's own line beneath the server's list. The own
 * line is drawn at once with rank 0, then again with the real rank when an update for this rank
 * type arrives. Its star sum is worked out here from the local records in both cases.
 */
import { EventType } from '#config/eventType.table'
import { ScoreRankPanel } from '#features/ladders/widgets/scoreRankPanel'
import { dataHub, managerHub } from '#hubs'

/** The player's stars in all copies. The server's list has only those of the best players. */
const ownStars = () => [...dataHub.sailInfo.totalInfoList.values()].reduce((sum, { stars }) => sum + stars, 0)

/** The ranking by stars. */
export class SailCopyRankPanel extends ScoreRankPanel {
  protected readonly icon = 'star'

  override initUI(): void {
    super.initUI()
    this.drawOwn(0, ownStars(), dataHub.selfPlayerInfo.fight)
  }

  override initEvent(): void {
    this.listen(dataHub.rankInfo, EventType.Rank_Info_Update, this.updateView)
  }

  override askServer(): void {
    managerHub.rankMessageSender.sendUpdateRankInfo(dataHub.sailInfo.rankType)
  }

  private updateView(type?: number): void {
    const { rankInfo, sailInfo, selfPlayerInfo } = dataHub
    // An update that names another rank type, or none, leaves the panel as it stands.
    if (type !== sailInfo.rankType) return
    this.drawRanks(rankInfo.getRankTypeList(type).map(row => ({ ...(row as Required<typeof row>), score: row.value ?? 0 })))
    this.drawOwn(rankInfo.selfRankInfos.get(type)?.rank ?? 0, ownStars(), selfPlayerInfo.fight)
  }

  override dispose(): void {
    managerHub.rankMessageSender.sendCloseRankPanel()
    super.dispose()
  }
}
