import type { VideoInfo } from '#battle/replay/videoInfo'
import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { BossTemplateInfo } from './bossTemplateList'
import type * as M from './messages'
import { BossKind } from './messages'

/** The result of a fight against the day or week boss. */
export interface BossFightResult {
  /** The role whose figure shows the boss. */
  bossId: number
  rank: number
  hurt: number
  /** The next damage threshold; the first one when all are reached. */
  nextHurt: number
  boxCount: number
  /** Whether the damage is the best of the period. */
  isNewLog: boolean
  list: ItemInfo[]
  /** Set after the replay of a new best. */
  video?: VideoInfo
}

/** A player in a ranking by damage. */
export type BossRankInfo = Infer<typeof M.ClubBossLogMessage>['rows'][number] & { chenghaoId?: number; serverName?: string }
export type BossClubRankInfo = NonNullable<Infer<typeof M.BossRankMessage>['ownClub']>

const emptyRecord = () => ({ bossid: 0, endTime: 0, selfRank: 0, hurt: 0, serverName: '', clubRank: 0 })
/** The boss of the day or week (id 0 = unknown), and the player's result against it. */
type BossInfoRecord = ReturnType<typeof emptyRecord>

const displayItems = (awards: readonly { itemId: number; count: number }[]) =>
  awards.map(({ itemId, count }) => ItemInfo.of(itemId, count))

/** The day, week and club bosses. */
export class BossInfo extends EventDispatcherBase {
  dayBossInfoData = emptyRecord()
  weekBossInfoData = emptyRecord()
  // Fights made in the period
  dayBossTimes = 0
  weekBossTimes = 0
  curClubBossTimes = 0
  bossResult: BossFightResult | null = null

  curClubBossId: number | null = null
  /** HP of the club boss, between 0 and 1. */
  curClubBossHpPecent: number | null = null
  clubBossRankList: readonly BossRankInfo[] | null = null
  clubBossSelfRank: BossRankInfo | null = null
  // Result of the last club boss fight.
  clubBossResultKill: boolean | null = null
  clubBossResultData: ItemInfo[] = []

  /** The record of the day boss, or, for any other kind, of the week boss. */
  getRecord(kind: number): BossInfoRecord {
    return kind === BossKind.day ? this.dayBossInfoData : this.weekBossInfoData
  }

  /** The row of the present boss of a kind. */
  getBossTemp(kind: number): BossTemplateInfo | null {
    return configHub.bossTemplateList.getItem((kind === BossKind.club ? this.curClubBossId : this.getRecord(kind).bossid) ?? 0)
  }

  updateBossInfo({ kind, ...record }: Infer<typeof M.BossInfoMessage>): void {
    setFields(this.getRecord(kind), record)
    this.event(EventType.Boss_Info_Update, kind)
  }

  updateBossResult({ kind, rank, hurt, boxCount, awards }: Infer<typeof M.BossFightMessage>): void {
    const record = this.getRecord(kind)
    const boss = configHub.bossTemplateList.getItem(record.bossid)
    const thresholds = boss?.getAwards().map(([threshold]) => threshold) ?? []
    const nextHurt = thresholds.find(threshold => hurt < threshold) ?? thresholds[0] ?? 0
    const isNewLog = hurt > record.hurt
    record.selfRank = rank
    if (isNewLog) record.hurt = hurt
    this.event(EventType.Boss_Info_Update, kind)
    this.bossResult = { bossId: boss?.showRoleId ?? 0, rank, hurt, nextHurt, boxCount, isNewLog, list: displayItems(awards) }
  }

  updateBossTimes({ kind, times }: Infer<typeof M.BossTimesMessage>): void {
    if (kind === BossKind.day) this.dayBossTimes = times
    else if (kind === BossKind.week) this.weekBossTimes = times
    this.event(EventType.Boss_Times_Update, kind)
  }

  updateClubBoss(bossId: number, tenThousandths: number): void {
    this.curClubBossId = bossId
    this.curClubBossHpPecent = tenThousandths / 10_000
    this.event(EventType.Boss_Info_Update, BossKind.club)
  }

  updateClubBossTimes(times: number): void {
    this.curClubBossTimes = times
    this.event(EventType.Club_Boss_Times)
  }

  updateClubBossResult({ isKilled, awards }: Infer<typeof M.ClubBossFightMessage>): void {
    this.clubBossResultKill = isKilled
    this.clubBossResultData = displayItems(awards)
  }

  updateClubBossRank(rows: readonly BossRankInfo[]): void {
    this.clubBossSelfRank = rows.findLast(row => row.userId === dataHub.selfPlayerInfo.userId) ?? null
    this.clubBossRankList = rows
    this.event(EventType.Club_Boss_Rank)
  }

  // Rankings and logs are only passed to their listeners, not stored.

  updateClubBossLog(rows: readonly BossRankInfo[]): void {
    this.event(EventType.Club_Boss_Log, [rows])
  }

  updateDayBossRank(rows: readonly BossRankInfo[]): void {
    this.event(EventType.Boss_Day_Rank_Update, [rows])
  }

  updateWeekPlayBossRank(rows: readonly BossRankInfo[]): void {
    this.event(EventType.Boss_Week_Play_Rank_Update, [rows])
  }

  updateWeekClubBossRank(rows: readonly BossClubRankInfo[], ownClub: BossClubRankInfo): void {
    this.event(EventType.Boss_Week_Club_Rank_Update, [rows, ownClub])
  }

  /** Called when the boss screen is disposed. */
  closePanel(): void {
    this.dayBossInfoData = emptyRecord()
    this.weekBossInfoData = emptyRecord()
    this.curClubBossId = this.curClubBossHpPecent = this.clubBossRankList = this.clubBossSelfRank = null
  }

  clear(): void {
    this.clearAll()
  }

  clearAll(): void {
    this.closePanel()
    this.dayBossTimes = this.weekBossTimes = this.curClubBossTimes = 0
    this.bossResult = this.clubBossResultKill = null
    this.clubBossResultData = []
  }
}
