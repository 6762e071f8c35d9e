import { platform } from '#core/platform'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'

/** Milliseconds that open panels get to draw themselves again, and for the answers to what they ask. */
const RENEWAL_MS = 1000
/** Seconds before and after midnight in which the server may send the new day's state. */
const NEW_DAY_SEC = 5

/** Open panels draw themselves again after a new log-in, with a new day and for who comes back after a while. */
export class Renewal {
  private begunAt = Number.NEGATIVE_INFINITY
  /** The day that the panels follow, in seconds of server time; 0 before the first log-in. */
  private day = 0

  /** The player has asked for nothing: lists that are filled anew stay where they are. What he has opened since then does not. */
  isRunning(openedAt: number): boolean {
    const isRecent = (moment: number) => platform.frame.realNow < moment + RENEWAL_MS
    if (openedAt > this.begunAt && isRecent(openedAt)) return false
    if (dataHub.isResuming || isRecent(this.begunAt)) return true
    const { systemDateInfo } = dataHub
    const sinceMidnight = now() - systemDateInfo.getHourTimeByStamp()
    return this.day > 0 && (sinceMidnight < NEW_DAY_SEC || systemDateInfo.getRefreshZeroSec() < NEW_DAY_SEC)
  }

  /** What the server has sent meanwhile is read before the panels draw themselves again. */
  begin(): void {
    this.begunAt = platform.frame.realNow
  }

  /** False until the panels follow the new day, which every time that the server sends in its first minutes announces. */
  get isOfToday(): boolean {
    return dataHub.systemDateInfo.isSameDay(this.day, now())
  }

  followDay(): void {
    // What yesterday's question offers may be over, and its window closed.
    if (!this.isOfToday) managerHub.tipsManager.withdrawOffer()
    // biome-ignore lint/plugin: only its day counts
    this.day = now()
  }
}
