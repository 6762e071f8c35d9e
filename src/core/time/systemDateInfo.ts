import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { bootLog } from '../log'
import { platform } from '../platform'
import { SharedText } from '../text/sharedText.table'
import { fillNumZero, formatStr } from '../text/textFormat'
import { text } from '../text/yuyanbaoManager'
import { hourOfDate, wallDays, zoneAt } from './calendar'
import { DAY_SEC, HOUR_SEC } from './durations'

/** The days and hours, hours and minutes, ... of a duration. */
const split = (seconds: number) => ({
  days: Math.floor(seconds / DAY_SEC),
  dayHours: Math.floor((seconds % DAY_SEC) / HOUR_SEC),
  hours: Math.floor(seconds / HOUR_SEC),
  minutes: Math.floor((seconds % HOUR_SEC) / 60),
  seconds: Math.floor(seconds % 60),
})

/** Seconds of server time. */
export const now = (): number => dataHub.systemDateInfo.getSystemTimeSec()

/** Whole seconds since the game was started, for whatever takes a while: the server's time may be set back. */
export const uptime = (): number => Math.floor(platform.frame.realNow / 1000)

/**
 * The server's time, carried forward between its messages. Calendar fields are those of the device's zone, but
 * `midnightIn` and all that counts days follow the server.
 */
export class SystemDateInfo {
  readonly secondsOfDay = DAY_SEC
  /** Whole hours east of UTC. */
  timezone = 0
  /** Whether the server is in another zone than the device, whose calendar knows when the clocks change. */
  private isAbroad = false
  private syncTime = 0
  private syncFrame = platform.frame.realNow
  /** Sets the time that the server told `age` milliseconds ago. */
  setSystemTime(seconds: number, age = 0): void {
    this.syncTime = seconds * 1000
    this.syncFrame = platform.frame.realNow - age
    const date = new Date(this.syncTime)
    if (date.getHours() === 0 && date.getMinutes() < 5) managerHub.gameDispatcher.event(EventType.Across_Date_Update)
  }

  /**
   * The server's time in whole milliseconds, since it becomes part of texts such as bill numbers. It does not change during a
   * frame. It is right also for the first messages after an hour without frames.
   */
  getSystemTime(): number {
    return this.syncTime + Math.floor(platform.frame.realNow - this.syncFrame)
  }

  getSystemTimeSec(): number {
    return Math.floor(this.getSystemTime() / 1000)
  }

  setTimezone(code: number): void {
    this.timezone = code - 12
    this.isAbroad = this.timezone !== zoneAt(this.getSystemTime())
    bootLog('时区:', this.timezone)
  }

  /** Today's 23:59:59, with the current time's milliseconds as a fraction. */
  getCurrentDateEndTime(): number {
    return new Date(this.getSystemTime()).setHours(23, 59, 59) / 1000
  }

  /** The next moment after the given one at which the clock reads that full hour. */
  getTimeStampTodayHour(time = this.getSystemTimeSec(), hour = 0): number {
    const moment = this.getHourTimeByStamp(time * 1000, hour % 24)
    return time < moment ? moment : this.getHourTimeByStamp(time * 1000, (hour % 24) + 24)
  }

  getRefreshZeroSec(): number {
    return this.getTimeStampTodayHour(undefined, 0) - this.getSystemTimeSec()
  }

  /** The time of a full hour on the date of the given time, in seconds. Hour 24 is the next midnight. */
  getHourTimeByStamp(milliseconds = this.getSystemTime(), hour = 0): number {
    return hourOfDate(milliseconds, hour)
  }

  /** The midnight that begins the day so many days from the one of the given time. */
  midnightIn(days: number, time = this.getSystemTimeSec()): number {
    if (this.isAbroad) return (this.dayOf(time) + days) * DAY_SEC - this.timezone * HOUR_SEC
    return hourOfDate(time * 1000, 24 * days)
  }

  /** The time so many hours earlier by the clock on the wall. When the clocks change, that is an hour more or less. */
  hoursBefore(time: number, hours: number): number {
    if (this.isAbroad) return time - hours * HOUR_SEC
    // Counts from the second before, since there are days that begin at one o'clock.
    const date = new Date((time - 1) * 1000)
    return date.setHours(date.getHours() - hours) / 1000 + 1
  }

  /** Number of the day. */
  dayOf(time: number): number {
    // A full hour from the server is a midnight. Elsewhere it looks an hour early if the server's clocks have changed since.
    const isMidnight = this.isAbroad && time % (HOUR_SEC / 2) === 0 && time !== this.getSystemTimeSec()
    return Math.floor(this.wallDays(isMidnight ? time + HOUR_SEC : time))
  }

  /** How many days are left until then, with the part of a day: one of 23 or 25 hours counts as one. */
  daysUntil(time: number): number {
    return this.wallDays(time) - this.wallDays(this.getSystemTimeSec())
  }

  isSameDay(a: number, b: number): boolean {
    return new Date(a * 1000).toDateString() === new Date(b * 1000).toDateString()
  }

  /** Whole days from a to b. */
  getBetweenTimeDay(a: number, b: number): number {
    return this.dayOf(b) - this.dayOf(a)
  }

  singleToDouble(value: number): string {
    return value <= 9 ? `0${value}` : String(value)
  }

  /** 2026/3/9 08:05:00 */
  secondsToDateString1(milliseconds: number): string {
    return `${this.secondsToDateString6(milliseconds)} ${this.secondsToDateString17(milliseconds)}`
  }

  /** 101:01:01 */
  secondsToDateString2(duration: number): string {
    const { hours, minutes, seconds } = split(duration)
    return this.clock(hours, minutes, seconds)
  }

  /** 01:40, without the hours */
  secondsToDateString3(duration: number): string {
    const { minutes, seconds } = split(duration)
    return this.clock(minutes, seconds)
  }

  /** The two largest units in words. */
  secondsToDateString4(duration: number, pad = true): string {
    const { seconds } = split(duration)
    if (duration > HOUR_SEC) return this.daysOrHours(duration)
    const rest = pad ? this.singleToDouble(seconds) : seconds
    return duration >= 60 ? text(SharedText.minutesSeconds, Math.floor(duration / 60), rest) : text(SharedText.seconds, rest)
  }

  /** Words from an hour up, else 2:05. */
  secondsToDateString5(duration: number): string {
    if (duration > HOUR_SEC) return this.daysOrHours(duration)
    return `${Math.floor(duration / 60)}:${this.singleToDouble(split(duration).seconds)}`
  }

  /** 2026/3/9 */
  secondsToDateString6(milliseconds: number): string {
    const date = new Date(milliseconds)
    return formatStr('{0}/{1}/{2}', [date.getFullYear(), date.getMonth() + 1, date.getDate()])
  }

  /** The largest unit up to hours, in words. */
  secondsToDateString7(duration: number, maxHours = 99): string {
    const { hours } = split(duration)
    if (duration > HOUR_SEC) return text(SharedText.hours, Math.min(hours, maxHours))
    return duration > 60 ? text(SharedText.minutes, Math.floor(duration / 60)) : text(SharedText.seconds, duration)
  }

  secondsToDateString8(duration: number): string {
    const { hours, minutes, seconds } = split(duration)
    return [hours, minutes, seconds].map(part => fillNumZero(part, 2)).join(':')
  }

  /** Days in words, else 23:59:59. */
  secondsToDateString9(duration: number, _pad?: boolean): string {
    return duration > DAY_SEC ? this.daysOrHours(duration) : this.secondsToDateString2(duration)
  }

  secondsToDateString10(duration: number): string {
    const { days, dayHours, minutes } = split(duration)
    return text(SharedText.daysHoursMinutes, days, dayHours, minutes)
  }

  /** The largest unit in words, "a moment" below two minutes. */
  secondsToDateString16(duration: number): string {
    const { days, hours } = split(duration)
    if (duration > DAY_SEC) return text(SharedText.days, days)
    if (duration > HOUR_SEC) return text(SharedText.hours, hours)
    return duration > 60 ? text(SharedText.minutes, Math.floor(duration / 60)) : text(SharedText.oneMinute)
  }

  /** 08:05:00 of the day */
  secondsToDateString17(milliseconds: number): string {
    const date = new Date(milliseconds)
    return this.clock(date.getHours(), date.getMinutes(), date.getSeconds())
  }

  private wallDays(time: number): number {
    return this.isAbroad ? (time + this.timezone * HOUR_SEC) / DAY_SEC : wallDays(time * 1000)
  }

  private daysOrHours(duration: number): string {
    const { days, dayHours, hours, minutes } = split(duration)
    return duration > DAY_SEC ? text(SharedText.daysHours, days, dayHours) : text(SharedText.hoursMinutes, hours, minutes)
  }

  private clock(...parts: number[]): string {
    return parts.map(part => this.singleToDouble(part)).join(':')
  }
}
