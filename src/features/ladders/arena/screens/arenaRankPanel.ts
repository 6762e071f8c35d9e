import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { ScoreRankPanel } from '../../widgets/scoreRankPanel'

export class ArenaRankPanel extends ScoreRankPanel {
  protected readonly icon = 'jingjijifen'

  override initEvent(): void {
    this.listen(dataHub.arenaInfo, EventType.Arena_Ranks, () => this.drawRanks(dataHub.arenaInfo.rankInfoList))
    this.listen(dataHub.arenaInfo, EventType.Arena_SelfRank, this.resetView)
  }

  override resetView(): void {
    const { myRank, myScore, myFight } = dataHub.arenaInfo
    this.drawOwn(myRank, myScore, myFight)
  }

  override askServer(): void {
    managerHub.arenaMessageSender.sendRankList()
  }
}
