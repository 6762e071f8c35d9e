import type { Infer } from '#core/binary/layout'
import { setFields } from '#core/record'
import { FightRecordData } from './fightRecordData'
import type { BattleResultDetailMessage, BattleVideoDataMessage, BattleVideoStartMessage } from './messages'
import { TeamHeroInfo } from './teamHeroInfo'
import type { VideoFrameData } from './videoFrameData'

type Result = Infer<typeof BattleResultDetailMessage>['fights'][number]
type Fighters = Infer<typeof BattleVideoDataMessage>['fightList1']

/** One replay. Side 1 is shown as the player's own. */
export class VideoInfo {
  type = 0
  /** What was fought for: a gate, floor, copy or boss. */
  gateId = 0
  /** False for the fight that was fought just now. */
  isVideo = true
  /** Whether side 1 won: known from the statistics only. */
  isWin = false
  battleIndex = 1
  canPlay = false
  passTime = 0

  playerNick1 = ''
  playerHead1 = 0
  playerSex1 = 1
  playerHeadFrame1 = 0
  playerNick2 = ''
  playerHead2 = 0
  playerSex2 = 1
  playerHeadFrame2 = 0
  elfIDList1: number[] | null = null
  elfIDList2: number[] | null = null

  /** The teams as they start the fight. */
  fightList1: TeamHeroInfo[] = []
  fightList2: TeamHeroInfo[] = []
  /** The teams with what they did. */
  playerList1: TeamHeroInfo[] = []
  playerList2: TeamHeroInfo[] = []
  /** The largest of each statistic: bars are drawn against them, so they are never 0. */
  maxHurtValue = 1
  maxCureValue = 1
  maxBehitValue = 1

  frameDataList: VideoFrameData[] = []
  isLoadFrameDataComplete = false
  isLoadResultDataComplete = false

  constructor(public videoId = 0) {}

  /** The data that follows replaces what an earlier download brought. */
  readHead({ isFresh, ...head }: Infer<typeof BattleVideoStartMessage>): void {
    setFields(this as VideoInfo, { ...head, isVideo: !isFresh })
    this.frameDataList = []
    this.isLoadFrameDataComplete = false
  }

  readFightList1(fighters: Fighters = []): void {
    this.fightList1 = fighters.map(fighter => setFields(new TeamHeroInfo(), fighter))
  }

  readFightList2(fighters: Fighters = []): void {
    this.fightList2 = fighters.map(fighter => setFields(new TeamHeroInfo(), fighter))
  }

  readResult(type: number, gateId: number, { playerList1, playerList2, ...head }: Result): void {
    setFields(this as VideoInfo, { ...head, type, gateId })
    this.playerList1 = playerList1.map(player => this.resultOf(player))
    this.playerList2 = playerList2.map(player => this.resultOf(player))
    this.isLoadResultDataComplete = true
  }

  dispose(): void {
    const frames = this.frameDataList
    setFields(this as VideoInfo, new VideoInfo())
    for (const frame of frames) frame.dispose()
  }

  private resultOf({ hurtValue, cureValue, behitValue, ...hero }: Result['playerList1'][number]): TeamHeroInfo {
    this.maxHurtValue = Math.max(this.maxHurtValue, hurtValue)
    this.maxCureValue = Math.max(this.maxCureValue, cureValue)
    this.maxBehitValue = Math.max(this.maxBehitValue, behitValue)
    const fightRecordData = setFields(new FightRecordData(), { hurtValue, cureValue, behitValue })
    return setFields(new TeamHeroInfo(), { ...hero, fightRecordData })
  }
}
