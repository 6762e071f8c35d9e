import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { managerHub } from '#hubs'
import type { CumulativeMessage, PrivilegeCardsMessage } from './messages'

const DAYS = 32
/** One flag for each day, the first day first. */
export const daysOf = (flags: number): number[] => managerHub.commonUtil.decToBinaryArray(flags, DAYS)

/** One run of the cumulative recharge. */
export class CumulativeRechargeInfo extends EventDispatcherBase {
  type = 0
  /** Days on which the goal was reached. */
  dayConut = 0
  /** Days whose gift was claimed. */
  state: number[] = []
  /** The server's day that picks the gifts. */
  openDate = 0
  /** In seconds of server time. */
  endTime = 0

  setData({ type, dayCount, claimed, openDate, endTime }: Infer<typeof CumulativeMessage>): void {
    setFields(this as CumulativeRechargeInfo, { type, dayConut: dayCount, state: daysOf(claimed), openDate, endTime })
  }

  setGetState(state: number[]): void {
    this.state = state
  }

  dispose(): void {
    setFields(this as CumulativeRechargeInfo, { type: 0, dayConut: 0, state: [], openDate: 0, endTime: 0 })
  }
}

/** An activity that asks for a total of recharges. */
export interface JiTianGiftRecord {
  type: number
  priceType: number
  openDays: number
  dayConut: number
  state: number[]
  /** In seconds of server time, 0 = none. */
  endTime: number
}

/** A privilege card or a supreme tier: valid until when, and when its award was claimed last. */
export type PrivilegeCardRecord = Infer<typeof PrivilegeCardsMessage>['cards'][number]

/** Whether a reached day is still unclaimed. */
export const hasUnclaimedDay = ({ state, dayConut }: { state: readonly number[]; dayConut: number }): boolean =>
  Array.from({ length: dayConut }).some((_, day) => state[day] !== 1)
