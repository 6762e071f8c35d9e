import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { timerOf } from '../week/activityTempType'
import { passDayOf } from '../week/awardDays'
import { AwardTrack } from './awardTrack'
import type { ProgressRewardTemplateInfo as Level } from './progressRewardTemplateList'

class PassLevels extends AwardTrack<Level> {
  isReached({ act_type, total_exp }: Level): boolean {
    return dataHub.progressAwardInfo.getExp(act_type) >= total_exp
  }

  isClaimed({ act_type, level }: Level, isFree: boolean): boolean {
    return dataHub.progressAwardInfo.isRewardGet(act_type, level, isFree)
  }

  isBought({ act_type }: Level): boolean {
    return dataHub.progressAwardInfo.isBuyAward(act_type)
  }

  awardsOf(level: Level, isFree: boolean): ItemInfo[] {
    const start = dataHub.activityInfo.getServerOpenDayWhenOpenActivity(timerOf(level.act_type))
    const day = passDayOf(level.act_type, { today: dataHub.serverOpenDay, start })
    return isFree ? level.getAward(day) : level.getEXAward(day)
  }
}

/** The levels of all passes but the gate pass. */
export const passLevels = new PassLevels()
