import { platform } from '#core/platform'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'

/** Milliseconds in which panels are redrawn and get the server's answers. */
const RENEWAL_MS = 1000
/** Seconds before and after midnight in which the server may send the new day's state. */
const NEW_DAY_SEC = 5

/** Knows when open panels are redrawn without a tap: after a new log-in, at midnight, and when the player comes back. */
export class Renewal {
  private begunAt = Number.NEGATIVE_INFINITY
  /** A time on the day whose state the panels show, in seconds of server time; 0 before the first log-in. */
  private day = 0

  /** Whether lists that are filled anew keep their scroll position. Those of a panel that the player has just opened do not. */
  isRunning(openedAt: number): boolean {
    const isRecent = (moment: number) => platform.frame.realNow < moment + RENEWAL_MS
    if (openedAt > this.begunAt && isRecent(openedAt)) return false
    if (dataHub.isResuming || isRecent(this.begunAt)) return true
    const { systemDateInfo } = dataHub
    const sinceMidnight = now() - systemDateInfo.getHourTimeByStamp()
    return this.day > 0 && (sinceMidnight < NEW_DAY_SEC || systemDateInfo.getRefreshZeroSec() < NEW_DAY_SEC)
  }

  /** Called as soon as a redraw is due: messages that are read before it already fill lists anew. */
  begin(): void {
    this.begunAt = platform.frame.realNow
  }

  /** Whether the panels show today's state. The server announces a new day several times, but they are redrawn only once. */
  get isOfToday(): boolean {
    return dataHub.systemDateInfo.isSameDay(this.day, now())
  }

  followDay(): void {
    // Closes an open question, since it may offer something that ended at midnight.
    if (!this.isOfToday) managerHub.tipsManager.withdrawOffer()
    // biome-ignore lint/plugin: only its day counts
    this.day = now()
  }
}
