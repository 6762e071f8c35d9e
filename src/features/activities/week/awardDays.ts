import { configHub } from '#hubs'
import { ActivityTypeId as A } from './activityTypeId.table'
import type { WeekActivityAwardTemplateInfo } from './weekActivityAwardTemplateList'

/** The days that can choose the awards of an activity. Client and server calculate them for themselves. */
export interface AwardDays {
  /** Today's day of the server. */
  today: number
  /** The server's day on which the activity began. */
  start: number
  /** The day of the activity, from 1. */
  running: number
  /** The day of the role, plus that of the activity; null unless the activity counts from the role's creation. */
  ofRole: number | null
}

/** Which day chooses. For other activities it is the day of the role, or else the one on which the activity began. */
const RULES: Readonly<Record<number, 'today' | 'start' | 'running' | 'none'>> = {
  [A.Week_WishGift]: 'running',
  [A.Week_BlindBoxGift]: 'running',
  [A.Week_InteractGift]: 'running',
  [A.Week_WishEasterEgg]: 'running',
  [A.Week_boxEasterEgg]: 'running',
  [A.CumulativeRecharge_Gift]: 'start',
  [A.Type_GemGift]: 'start',
  [A.Type_SpecialShop]: 'today',
  [A.Type_StarPatternGift]: 'today',
  [A.Type_ShenBingGift]: 'today',
  [A.Type_islandwarGift]: 'today',
  [A.Type_ZhuanYuangGift]: 'today',
  [A.Type_MountsGift2]: 'today',
  [A.Type_WingGift2]: 'today',
  [A.Type_ElfGift2]: 'today',
  [A.Type_GrowthTrainGift]: 'today',
  [A.WitchExpress]: 'none',
  [A.Type_StarPatternActivity]: 'none',
  [A.Type_ShenBingLiQiActivity]: 'none',
  [A.Type_MountsGift1]: 'none',
  [A.Type_WingGift1]: 'none',
  [A.Type_ElfGift1]: 'none',
  [A.DailyDouble_Gift]: 'none',
  [A.ProgressAward_MountGift]: 'none',
}

/** The awards of a target or pack, the same on its page and when the server gives them. */
export function awardSetOf(actType: number, awardKey: number, days: AwardDays): WeekActivityAwardTemplateInfo | null {
  const { weekActivityAwardTemplateList: sets } = configHub
  const rule = RULES[actType]
  if (rule === 'none') return sets.getItemByType2(actType, awardKey)
  return sets.getItemByType(actType, awardKey, rule ? days[rule] : (days.ofRole ?? days.start))
}

/** The day that chooses the awards of a pass. */
export const passDayOf = (actType: number, { today, start }: Pick<AwardDays, 'today' | 'start'>): number =>
  actType === A.Type_GrowthTrain ? today : start
