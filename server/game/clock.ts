import { getOrMake } from '#core/maps'
import { hourOfDate, wallDays, zoneAt } from '#core/time/calendar'

/** Days begin on a quarter of an hour in every time zone, so no quarter belongs to two days. */
const QUARTER_MS = 900_000

/** The server's time. Days start at local midnight, as in the clients, which calculate them in their own time zone. */
export class Clock {
  private shift = 0
  /** Cache of day numbers by quarter of an hour, since each tick asks for the same few a hundred times. */
  private readonly days = new Map<number, number>()

  constructor(private readonly source: () => number) {}

  /** Milliseconds since 1970. */
  get now(): number {
    return this.source() + this.shift
  }

  get seconds(): number {
    return Math.floor(this.now / 1000)
  }

  set(now: number): void {
    this.shift = now - this.source()
  }

  /** Number of the local day. Two times on the same day have the same number. */
  get day(): number {
    return this.dayOf(this.now)
  }

  /** Number of the week. Weeks start on Monday. */
  get week(): number {
    return this.weekOf(this.day)
  }

  weekOf(day: number): number {
    return Math.floor((day + 3) / 7)
  }

  /** Days since Monday. */
  get weekday(): number {
    return (this.day + 3) % 7
  }

  dayOf(time: number): number {
    return getOrMake(this.days, Math.floor(time / QUARTER_MS), () => Math.floor(wallDays(time)))
  }

  /** Hours east of UTC. */
  get zone(): number {
    return zoneAt(this.now)
  }

  /** Time of an hour on the day that is `days` after today, in seconds. */
  at(hour: number, days = 0): number {
    return hourOfDate(this.now, hour + 24 * days)
  }

  /** Start of the day that is `days` after today, in seconds. */
  midnightIn(days: number): number {
    return this.at(0, days)
  }

  /** Start of the day with this number, in seconds. */
  midnightOf(day: number): number {
    return this.midnightIn(day - this.day)
  }

  /** The last midnight, in seconds. */
  get midnight(): number {
    return this.midnightIn(0)
  }

  /** The midnight after Sunday, in seconds. */
  get weekEnd(): number {
    return this.midnightIn(7 - this.weekday)
  }
}
