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
export function attendanceDay(attendance: Attendance, day: number, hasSeenHint: boolean): AttendanceDay {
  if (day > attendance.dailyAttHaveGotDay)
    return day <= attendance.dailyAttDayCount
      ? { look: 'sign', hasDot: true, tap: 'claim' }
      : { look: 'ahead', hasDot: false, tap: 'tip' }
  if (attendance.dailyAttRechargeHaveGotDay[day - 1] === 1) return { look: 'done', hasDot: false, tap: 'tip' }
  const isToday = day === attendance.dailyAttDayCount
  const hasRecharged = attendance.dailyAttRechargeDayCount[day - 1] === 1
  const offer = hasRecharged ? 'claim' : 'hint'
  return {
    look: isToday ? 'again' : 'done',
    hasDot: hasRecharged || (isToday && !hasSeenHint),
    tap: day === attendance.dailyAttHaveGotDay ? offer : 'tip',
  }
}
