import { DAY_MS, HOUR_MS, MINUTE_MS } from './durations'

// Dates in the time zone of this machine, from times in milliseconds. Seconds can't count them: when the clocks change, a day has
// 23 or 25 hours.

const ahead = (time: number) => -new Date(time).getTimezoneOffset() * MINUTE_MS

/** The time of an hour on the date of `time`, in seconds. Hour 24 is the next midnight, hour -24 the last but one. */
export const hourOfDate = (time: number, hour: number): number => new Date(time).setHours(0, hour * 60, 0, 0) / 1000

/** Days since 1970 as the clock on the wall counts them, with the part of the day that has passed. */
export const wallDays = (time: number): number => (time + ahead(time)) / DAY_MS

/** Whole hours east of UTC. */
export const zoneAt = (time: number): number => Math.round(ahead(time) / HOUR_MS)
