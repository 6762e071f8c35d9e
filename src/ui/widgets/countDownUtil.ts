import { UIConst } from '#config/panels/uiConst'
import { platform } from '#core/platform'
import { text } from '#core/text/yuyanbaoManager'
import { MINUTE_SEC, SECOND_MS } from '#core/time/durations'
import type { SystemDateInfo } from '#core/time/systemDateInfo'
import { dataHub } from '#hubs'
import type { Callback } from '../kit/nodeTouch'
import { Owner } from '../kit/owner'
import type { TUILabel } from '../kit/tuiLabel'

/** How the time is written; any other number shows the seconds. */
export const TimeFormat = {
  /** 101:01:01 */
  hours: 0,
  /** 01:40, without the hours. */
  minutes: 1,
  /** The two largest units in words. */
  twoUnits: 2,
  /** Words from an hour up, else 2:05. */
  words: 3,
  /** The largest unit in words. */
  oneUnit: 4,
  /** 08:05:00 */
  clock: 5,
  /** Days in words, else 23:59:59. */
  daysOrClock: 6,
  /** Days, hours and minutes in words. */
  threeUnits: 7,
} as const

const formats: Readonly<Record<number, (date: SystemDateInfo, seconds: number) => string>> = {
  [TimeFormat.hours]: (date, seconds) => date.secondsToDateString2(seconds),
  [TimeFormat.minutes]: (date, seconds) => date.secondsToDateString3(seconds),
  [TimeFormat.twoUnits]: (date, seconds) => date.secondsToDateString4(seconds),
  [TimeFormat.words]: (date, seconds) => date.secondsToDateString5(seconds),
  [TimeFormat.oneUnit]: (date, seconds) => date.secondsToDateString7(seconds),
  [TimeFormat.clock]: (date, seconds) => date.secondsToDateString8(seconds),
  [TimeFormat.daysOrClock]: (date, seconds) => date.secondsToDateString9(seconds),
  [TimeFormat.threeUnits]: (date, seconds) =>
    seconds > MINUTE_SEC ? date.secondsToDateString10(seconds) : date.secondsToDateString4(seconds),
}

/** Counts whole seconds down to 0, or up, in a label. It ends with its label; one without a label needs `node.own(…)`. */
export class CountDownUtil extends Owner {
  private _label: TUILabel | null = null
  private defaultColor: string | null = null
  private formatType: number | null = 0
  private redTime = 0
  private formatId: number | string | null = null
  private isUp = false
  /** Where the count began: whole seconds down, any value up. */
  private startTime = 0
  private stopTime: number | null = null
  private startMoment = 0
  private lastMoment = 0
  private leftTime = 0
  private tickCB: Callback | null = null
  private endCB: Callback | null = null
  private target: object | null = null
  private param: unknown
  /** Counts only while the player looks: for a screen that leaves by itself, not for a time that the server keeps. */
  needsViewer = false

  hide(): void {
    this._label?.hide()
    this.removeTicks()
  }

  private removeTicks(): void {
    this.stopTick(this.tick)
    this.stopTick(this.tickF)
  }

  private tick(): void {
    if (!this.isDue()) return
    this.leftTime = Math.max(this.startTime - this.secondsPassed, 0)
    this.updateLabel()
    if (this.leftTime === 0) this.stop()
    else this.call(this.tickCB)
  }

  private get moment(): number {
    return this.needsViewer ? platform.frame.now : platform.frame.realNow
  }

  /** Whether the next second has come. Late frames don't add up, since the value follows from the start. */
  private isDue(): boolean {
    const now = this.moment
    if (now - this.lastMoment < SECOND_MS) return false
    this.lastMoment = now
    return true
  }

  private get secondsPassed(): number {
    return Math.floor((this.moment - this.startMoment) / SECOND_MS)
  }

  /** From `redTime` seconds down the label is red. The text of `formatId` takes the time as its first argument. */
  setLabel(label: TUILabel, formatType: number | null = 0, redTime = 0, formatId: number | string | null = null): void {
    this._label = label
    this.belongTo(label)
    this.defaultColor = label.getColor()
    this.formatType = formatType
    this.redTime = redTime
    this.formatId = formatId
    this.updateLabel(false)
  }

  setLabelFormat(formatId: number | string | null): void {
    this.formatId = formatId
    this.updateLabel(false)
  }

  /** Callbacks need a target, and get the parameter. Counting up ends at `stopTime`, or never. */
  start(
    seconds: number | null | undefined,
    tickCB: Callback | null = null,
    endCB: Callback | null = null,
    param?: unknown,
    target: object | null = null,
    direction = 0,
    stopTime: number | null = null,
  ): void {
    this._label?.show()
    this.removeTicks()
    const from = Math.max(seconds || 0, 0)
    this.isUp = direction === 1
    this.stopTime = stopTime
    this.startTime = this.isUp ? from : Math.ceil(from)
    this.leftTime = Math.ceil(from)
    this.startMoment = this.lastMoment = this.moment
    this.tickCB = tickCB
    this.endCB = endCB
    this.param = param
    this.target = target
    if (this.leftTime === 0 && !this.isUp) {
      this.stop()
      return
    }
    this.startTick(this.isUp ? this.tickF : this.tick)
    this.call(tickCB)
    if (!this.isUp) this.updateLabel()
  }

  private tickF(): void {
    if (!this.isDue()) return
    this.leftTime = Math.min(this.startTime + this.secondsPassed, this.stopTime ?? Number.POSITIVE_INFINITY)
    this.call(this.tickCB)
    this.updateLabel()
    // Must be last, since the end callback may start the clock again.
    if (this.leftTime === this.stopTime) this.stop()
  }

  stop(): void {
    this.removeTicks()
    this.call(this.tickCB)
    this.call(this.endCB)
  }

  private call(callback: Callback | null): void {
    if (this.target) callback?.call(this.target, this.param)
  }

  /** Call it before `stop` when the end callback must not run. */
  clearEndCB(): void {
    this.endCB = null
  }

  updateLabel(withColor = true): void {
    const { _label: label, leftTime: left } = this
    if (!label) return
    const time = formats[this.formatType ?? -1]?.(dataHub.systemDateInfo, left) ?? String(left)
    label.setString(this.formatId ? text(this.formatId, time) : time)
    if (!withColor || this.redTime <= 0) return
    const color = left <= this.redTime ? UIConst.color_red : this.defaultColor
    if (color) label.setColor(color)
  }

  getLeftTime(): number {
    return this.leftTime
  }

  /** Pauses the count. `milliseconds` is how long the pause will last. */
  setPauseState(paused: boolean, milliseconds = 0): void {
    if (paused) {
      this.startMoment += milliseconds
      this.stopTick(this.tick)
    } else this.startTick(this.tick)
  }

  override dispose(): void {
    this.endStarted()
    this.tickCB = this.endCB = this.target = this._label = this.formatId = null
    this.param = undefined
  }
}

/** A countdown that writes into the label; the arguments are those of `setLabel`. */
export function countDownOn(...label: Parameters<CountDownUtil['setLabel']>): CountDownUtil {
  const countDown = new CountDownUtil()
  countDown.setLabel(...label)
  return countDown
}
