import type { VideoInfo } from '#battle/replay/videoInfo'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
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

/** The day, week and club bosses. */
export class BossInfo extends EventDispatcherBase {
  bossResult: BossFightResult | null = null
  /** The awards of the last club boss fight. */
  clubBossResultData: ItemInfo[] = []

  clearAll(): void {
    this.bossResult = null
    this.clubBossResultData = []
  }
}
