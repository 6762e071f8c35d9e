import { DAY_SEC } from '#core/time/durations'
import { configHub, dataHub, managerHub } from '#hubs'
import { ActivityTypeId as A } from './activityTypeId.table'
import type { WeekActivityOpenTemplateInfo } from './weekActivityOpenTemplateList'

/** Activities and offers close this many seconds before they end. */
export const EARLY_SEC = 3
/** The last day in the table of an activity that repeats without end. */
export const LOOP = 9999
/** The `openType` of activities that end whole days after their start, not at midnight. */
const FROM_START = 3
/** Activities without a row in the table: the server tells when they end. */
const WITHOUT_ROW: readonly number[] = [A.Week_BlindBoxAchieve, A.Week_BlindBoxGift, A.Week_WishEasterEgg, A.Week_boxEasterEgg]

const midnightIn = (days: number, startTime: number) => dataHub.systemDateInfo.midnightIn(days, startTime)
/** The day of the week, 0 = Sunday. Day 0 was a Thursday. */
const weekdayOf = (startTime: number) => (dataHub.systemDateInfo.dayOf(startTime) + 4) % 7
const daysOf = (opening: WeekActivityOpenTemplateInfo) => opening.endValue - opening.openValue + 1

/** When an activity ends, in seconds of server time; 0 = it has no end that is known. */
export function endOfActivity(type: number, value: number, startTime: number): number {
  const end = endByWindow(type, value, startTime)
  const weekday = configHub.conditionTemplateList.getActivityEndByTypeMap(type)
  if (weekday === -1) return end
  // The activity ends at the latest at the end of the next `weekday`.
  const days = (weekday - weekdayOf(startTime) + 7) % 7 || 7
  return Math.min(end, midnightIn(days + 1, startTime))
}

function endByWindow(type: number, value: number, startTime: number): number {
  const { conditionTemplateList, weekActivityOpenTemplateList: openings } = configHub
  const opening = openings.getTempInfo(type, value)
  const isFromStart = opening?.openType === FROM_START
  if (opening && opening.endValue >= LOOP) {
    const length = conditionTemplateList.getActivityLoopInfoBytype(type)?.[2]
    if (!length) return 0
    return isFromStart ? startTime + length * DAY_SEC : midnightIn(length, startTime)
  }
  if (type === A.Type_MadeGift) return midnightIn(conditionTemplateList.getMadeGiftDay(), startTime)
  if (type === A.ProgressAward_DiCheng || type === A.ProgressAward_ShiKong) {
    const first = openings.getTempInfo(type, 1)
    return first ? midnightIn(daysOf(first), startTime) : 0
  }
  if (opening && isFromStart) return startTime + opening.endValue * DAY_SEC
  if (opening) return midnightIn(daysOf(opening), startTime)
  if (!WITHOUT_ROW.includes(type)) managerHub.log('活动数据不存在，活动类型：', type, value)
  return 0
}
