import { configHub } from '#hubs'
import { activityByType } from './activityPages'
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

/** The awards of a target or pack, the same on its page and when the server gives them. */
export function awardSetOf(actType: number, awardKey: number, days: AwardDays): WeekActivityAwardTemplateInfo | null {
  const { weekActivityAwardTemplateList: sets } = configHub
  const rule = activityByType(actType)?.awardDay
  if (rule === 'none') return sets.getItemByType2(actType, awardKey)
  return sets.getItemByType(actType, awardKey, rule ? days[rule] : (days.ofRole ?? days.start))
}

/** The day that chooses the awards of a pass. */
export const passDayOf = (actType: number, { today, start }: Pick<AwardDays, 'today' | 'start'>): number =>
  actType === A.Type_GrowthTrain ? today : start
