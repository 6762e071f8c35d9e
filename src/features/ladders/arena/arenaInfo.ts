import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { heroesByPlace } from '#state/shownHero'
import type * as M from './messages'

/** An opponent that the player can choose. */
export type ArenaFightInfo = Infer<typeof M.ArenaBattleListMessage>['opponents'][number]
type ArenaRankInfo = Infer<typeof M.ArenaRanksMessage>['ranks'][number]
export type ArenaFightResultsInfo = Infer<typeof M.ArenaResultMessage>

type LogLine = Infer<typeof M.ArenaLogsMessage>['logs'][number]
type Heroes = ReadonlyMap<number, HeroItemInfo>
/** A fight in the log. Heroes are listed by place: 1 to 5 were fighters, 6 to 10 reserves. */
export type ArenaLogInfo = Omit<LogLine, 'heroList1' | 'heroList2'> & { heroList1: Heroes; heroList2: Heroes }

export class ArenaInfo extends EventDispatcherBase {
  /** 0 = not ranked. */
  myRank = 0
  myScore = 0
  myFight = 0
  /** Fights left that need no ticket. */
  freeUpdateTimes = 0
  /** In seconds of server time. */
  awardSeasonEndTimes = 0
  allFightTimes = 0
  fightInfoList: ArenaFightInfo[] = []
  rankInfoList: ArenaRankInfo[] = []
  logsInfoList: ArenaLogInfo[] = []
  /** The result of the last fight, until it was shown. It is opened at the end of the replay. */
  fightResultsInfo: ArenaFightResultsInfo | null = null

  onArenaSeasonTime({ endTime }: Infer<typeof M.ArenaTimeMessage>): void {
    this.awardSeasonEndTimes = endTime
    this.event(EventType.Arena_SeasonTime)
  }

  onArenaRanks({ ranks }: Infer<typeof M.ArenaRanksMessage>): void {
    this.rankInfoList = ranks
    this.event(EventType.Arena_Ranks)
  }

  onArenaSelfRank({ rank, score, fight }: Infer<typeof M.ArenaSelfRankMessage>): void {
    this.myRank = rank
    this.myScore = score
    this.myFight = fight
    this.event(EventType.Arena_SelfRank)
  }

  onArenaFreeTimes({ times }: Infer<typeof M.ArenaFreeTimesMessage>): void {
    this.freeUpdateTimes = times
    this.event(EventType.Arena_FreeTimes)
  }

  onArenaBattleList({ opponents }: Infer<typeof M.ArenaBattleListMessage>): void {
    this.fightInfoList = opponents
    this.event(EventType.Arena_BattleList)
  }

  onArenaLogs({ logs }: Infer<typeof M.ArenaLogsMessage>): void {
    this.logsInfoList = logs.map(line => ({
      ...line,
      heroList1: heroesByPlace(line.heroList1),
      heroList2: heroesByPlace(line.heroList2),
    }))
    this.event(EventType.Arena_LogsList)
  }

  onChallengesNumber({ count }: Infer<typeof M.ArenaChallengesNumberMessage>): void {
    this.allFightTimes = count
    this.event(EventType.Arena_ChallengesNumber)
  }

  getShowRed(): boolean {
    return this.freeUpdateTimes > 0 && isSystemOpen(PanelId.arenaMainPanel)
  }

  clear(): void {
    clearFields(this)
  }
}
