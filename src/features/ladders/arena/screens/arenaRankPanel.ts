import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { ScoreRankPanel } from '../../widgets/scoreRankPanel'

export class ArenaRankPanel extends ScoreRankPanel {
  protected readonly icon = 'jingjijifen'

  override initUI(): void {
    super.initUI()
    const { myRank, myScore, myFight } = dataHub.arenaInfo
    this.drawOwn(myRank, myScore, myFight)
    this.request()
  }

  override initEvent(): void {
    this.listen(dataHub.arenaInfo, EventType.Arena_Ranks, () => this.drawRanks(dataHub.arenaInfo.rankInfoList))
    this.listen(managerHub.gameDispatcher, EventType.Login_Bin_Finish, this.request)
  }

  private request(): void {
    managerHub.arenaMessageSender.sendRankList()
  }
}
