/*
 * Runs the two day-rule helpers on hand-built records, with no panel or server behind them. The
 * attendance cases join the returned look, dot and tap into one string and compare that, so each
 * row of the table reads as one sentence. The recharge case compares the order of seven day
 * numbers.
 */
import { expect, test } from 'vitest'
import { attendanceDay } from './attendance/attendanceDays'
import { sortedDays } from './recharge/rechargeDayRules'

/**
 * Index 0 stands for day 1, so `flags(1, 3)` begins 1, 0, 1 and is 0 up to the 32nd place.
 */
const flags = (...days: number[]) => Array.from({ length: 32 }, (_, i) => Number(days.includes(i + 1)))

test.each([
  // Five days are signed.
  ['due', 5, 4, [], [], false, 'sign true claim'],
  ['ahead', 6, 4, [], [], false, 'ahead false tip'],
  ['claimed last, but not today', 4, 4, [], [], false, 'done false hint'],
  ['today without a recharge', 5, 5, [], [], false, 'again true hint'],
  ['today after the hint', 5, 5, [], [], true, 'again false hint'],
  ['today with a recharge', 5, 5, [5], [], true, 'again true claim'],
  ['claimed twice', 5, 5, [5], [5], false, 'done false tip'],
  ['a past recharge that was not claimed', 3, 5, [3], [], false, 'done true tip'],
])('attendance day: %s', (_, day, claimed, recharged, reclaimed, hasSeenHint, expected) => {
  const attendance = {
    dailyAttDayCount: 5,
    dailyAttHaveGotDay: claimed,
    dailyAttRechargeDayCount: flags(...recharged),
    dailyAttRechargeHaveGotDay: flags(...reclaimed),
  }
  const { look, hasDot, tap } = attendanceDay(attendance, day, hasSeenHint)
  expect(`${look} ${hasDot} ${tap}`).toBe(expected)
})

test('recharge days: claimed ones go last, and those that today’s recharge covers first', () => {
  const order = (isNear?: (day: number) => boolean) =>
    sortedDays([1, 2, 3, 4, 5, 6, 7], { dayConut: 3, state: flags(1, 3) }, day => day, isNear)
  expect(order()).toEqual([2, 4, 5, 6, 7, 1, 3])
  // Day 3 is near but claimed, so it stays behind the unclaimed days; being near only puts it
  // ahead of day 1.
  expect(order(day => day === 5 || day === 3)).toEqual([5, 2, 4, 6, 7, 3, 1])
})
