/*
 * Connects the boss messages of the server with the shared boss state. The constructor registers a
 * receiver for each incoming message and hands its fields to bossInfo, which stores or announces
 * them; the send methods only send requests and return nothing. Answers arrive later through those
 * receivers, so callers learn of them from the state's events.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class BossMessageSender extends MessageSender {
  constructor() {
    super()
    const { bossInfo } = dataHub
    this.receive(M.ClubBossInfoMessage, ({ bossId, hp }) => bossInfo.updateClubBoss(bossId, hp))
    this.receive(M.ClubBossTimesMessage, ({ times }) => bossInfo.updateClubBossTimes(times))
    this.receive(M.ClubBossFightMessage, result => bossInfo.updateClubBossResult(result))
    this.receive(M.ClubBossRankMessage, ({ rows }) => bossInfo.updateClubBossRank(rows))
    this.receive(M.ClubBossLogMessage, ({ rows }) => bossInfo.updateClubBossLog(rows))
    this.receive(M.BossInfoMessage, period => bossInfo.updateBossInfo(period))
    this.receive(M.BossFightMessage, result => bossInfo.updateBossResult(result))
    this.receive(M.BossTimesMessage, times => bossInfo.updateBossTimes(times))
    // One message carries three rankings, told apart by which rows are present. An empty array
    // still counts as present, so an empty day ranking reaches the day listeners.
    this.receive(M.BossRankMessage, ({ dayRows, clubRows, ownClub, weekRows }) => {
      if (dayRows) bossInfo.updateDayBossRank(dayRows)
      else if (weekRows) bossInfo.updateWeekPlayBossRank(weekRows)
      else bossInfo.updateWeekClubBossRank(clubRows!, ownClub!)
    })
    // The record is looked up on arrival because closePanel replaces the object; a reference kept
    // from the constructor would go stale.
    this.receive(M.BossWeekClubRankMessage, ({ rank }) => {
      bossInfo.weekBossInfoData.clubRank = rank
    })
  }

  /** Asks for the current club boss. */
  sendGetInfo(): void {
    this.send(M.ClubBossInfoRequest)
  }

  sendClubFight(): void {
    this.send(M.ClubBossFightRequest)
  }

  sendClubRank(): void {
    this.send(M.ClubBossRankRequest)
  }

  sendClubBossLog(bossId: number): void {
    this.send(M.ClubBossLogRequest, { bossId })
  }

  sendBossInfo(kind: number): void {
    this.send(M.BossInfoRequest, { kind })
  }

  sendBossFight(kind: number): void {
    this.send(M.BossFightRequest, { kind })
  }

  sendBossRank(kind: number, subKind = 0): void {
    this.send(M.BossRankRequest, { kind, subKind })
  }
}
