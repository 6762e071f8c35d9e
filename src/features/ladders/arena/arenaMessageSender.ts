import { VideoConst } from '#battle/replay/videoConst.table'
import { VideoInfo } from '#battle/replay/videoInfo'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import type { ArenaFightResultsInfo } from './arenaInfo'
import { skipsArenaReplays } from './arenaSkip'
import * as M from './messages'

export class ArenaMessageSender extends MessageSender {
  constructor() {
    super()
    const { arenaInfo } = dataHub
    this.receive(M.ArenaTimeMessage, value => arenaInfo.onArenaSeasonTime(value))
    this.receive(M.ArenaRanksMessage, value => arenaInfo.onArenaRanks(value))
    this.receive(M.ArenaSelfRankMessage, value => arenaInfo.onArenaSelfRank(value))
    this.receive(M.ArenaFreeTimesMessage, value => arenaInfo.onArenaFreeTimes(value))
    this.receive(M.ArenaBattleListMessage, value => arenaInfo.onArenaBattleList(value))
    this.receive(M.ArenaResultMessage, this.showResult)
    this.receive(M.ArenaLogsMessage, value => arenaInfo.onArenaLogs(value))
    this.receive(M.ArenaChallengesNumberMessage, value => arenaInfo.onChallengesNumber(value))
  }

  sendEndTimes(): void {
    this.send(M.ArenaTimeRequest)
  }

  sendRankList(): void {
    this.send(M.ArenaRanksRequest)
  }

  /** Kind 0 requests the current opponents, 1 new ones. */
  sendBattleList(kind: number): void {
    this.send(M.ArenaBattleListRequest, { kind })
  }

  sendBattle(userId: number, type: number, skip: number, param: number): void {
    this.send(M.ArenaBattleRequest, { userId, type, skip, param })
  }

  sendLogs(): void {
    this.send(M.ArenaLogsRequest)
  }

  /** Opens the result at once if replays are skipped; otherwise it opens after the replay. */
  private showResult(result: ArenaFightResultsInfo): void {
    dataHub.arenaInfo.fightResultsInfo = result
    if (!skipsArenaReplays()) return
    const record = new VideoInfo(result.videoId)
    record.type = VideoConst.Video_Type2
    managerHub.uiManager.showPanel(PanelId.arenaWinFailPanel, record)
  }
}
