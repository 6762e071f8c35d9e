import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { timerOf } from '../week/activityTempType'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { passDayOf } from '../week/awardDays'
import { AwardTrack } from './awardTrack'
import type { ProgressRewardTemplateInfo as Level } from './progressRewardTemplateList'

/** The bundle of the peerless tracks has no record of its own and uses that of the first track. */
export const progressTypeOf = (type: number): number => (type === A.ProgressAward_Peerless5 ? A.ProgressAward_Peerless1 : type)

export class PassLevels extends AwardTrack<Level> {
  /** `extraExp`: experience that the player would have beside his own. */
  constructor(private readonly extraExp = 0) {
    super()
  }

  isReached({ act_type, total_exp }: Level): boolean {
    return dataHub.progressAwardInfo.getExp(progressTypeOf(act_type)) + this.extraExp >= total_exp
  }

  isClaimed({ act_type, level }: Level, isFree: boolean): boolean {
    return dataHub.progressAwardInfo.isRewardGet(progressTypeOf(act_type), level, isFree)
  }

  isBought({ act_type }: Level): boolean {
    return dataHub.progressAwardInfo.isBuyAward(progressTypeOf(act_type))
  }

  awardsOf(level: Level, isFree: boolean): ItemInfo[] {
    const start = dataHub.activityInfo.getServerOpenDayWhenOpenActivity(timerOf(level.act_type))
    const day = passDayOf(level.act_type, { today: dataHub.serverOpenDay, start })
    return isFree ? level.getAward(day) : level.getEXAward(day)
  }

  /** The last claimed one, else the first claimable one. */
  rowToShow(levels: readonly Level[]): number {
    let target = 0
    levels.forEach((level, index) => {
      if (this.isReached(level) && (this.isClaimed(level, true) || target === 0)) target = index
    })
    return target
  }
}

/** The levels of all passes but the gate pass. */
export const passLevels = new PassLevels()
