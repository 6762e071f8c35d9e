import type { VideoInfo } from '#battle/replay/videoInfo'
import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

/** How a fight against the day or week boss went. */
export interface BossFightResult {
  /** The role whose figure shows the boss. */
  bossId: number
  rank: number
  hurt: number
  /** The next damage threshold. */
  nextHurt: number
  boxCount: number
  /** The damage is the best of the period. */
  isNewLog: boolean
  list: ItemInfo[]
  /** Set when the replay of a new best has ended. */
  video?: VideoInfo
}

const emptyRecord = () => ({ bossId: 0, endTime: 0, selfRank: 0, maxHurt: 0, serverName: '' })
/** The boss of a day or week, and the player's standing against it. */
export type BossInfoRecord = ReturnType<typeof emptyRecord>

/** The day, week and club bosses. */
export class BossInfo extends EventDispatcherBase {
  dayBossInfoData = emptyRecord()
  weekBossInfoData = emptyRecord()
  bossResult: BossFightResult | null = null
  /** The awards of the last club boss fight. */
  clubBossResultData: ItemInfo[] = []

  updateBossInfo(kind: number, record: BossInfoRecord): void {
    Object.assign(kind === configHub.bossTemplateList.DAY_TYPE ? this.dayBossInfoData : this.weekBossInfoData, record)
    this.event(EventType.Boss_Info_Update, kind)
  }

  clearAll(): void {
    this.dayBossInfoData = emptyRecord()
    this.weekBossInfoData = emptyRecord()
    this.bossResult = null
    this.clubBossResultData = []
  }
}
