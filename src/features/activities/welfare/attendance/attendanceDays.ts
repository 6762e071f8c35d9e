import type { WonderActivityInfo } from '../wonderActivityInfo'

export type Attendance = Pick<
  WonderActivityInfo,
  'dailyAttDayCount' | 'dailyAttHaveGotDay' | 'dailyAttRechargeDayCount' | 'dailyAttRechargeHaveGotDay'
>

export interface AttendanceDay {
  /** `sign` glows, `again` offers a second claim, `done` is ticked. */
  look: 'ahead' | 'sign' | 'again' | 'done'
  hasDot: boolean
  /** `hint` tells that a recharge earns a second claim, `tip` shows the item. */
  tap: 'claim' | 'hint' | 'tip'
}

/** How a day of the calendar looks and what a tap on it does. Only the day that was claimed last can be claimed again. */
export function attendanceDay(own: Attendance, day: number, hasSeenHint: boolean): AttendanceDay {
  if (day > own.dailyAttHaveGotDay)
    return day <= own.dailyAttDayCount
      ? { look: 'sign', hasDot: true, tap: 'claim' }
      : { look: 'ahead', hasDot: false, tap: 'tip' }
  if (own.dailyAttRechargeHaveGotDay[day - 1] === 1) return { look: 'done', hasDot: false, tap: 'tip' }
  const isToday = day === own.dailyAttDayCount
  const hasRecharged = own.dailyAttRechargeDayCount[day - 1] === 1
  const offer = hasRecharged ? 'claim' : 'hint'
  return {
    look: isToday ? 'again' : 'done',
    hasDot: hasRecharged || (isToday && !hasSeenHint),
    tap: day === own.dailyAttHaveGotDay ? offer : 'tip',
  }
}
