import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { PackState } from '#features/payments/pack/packState'
import { dataHub } from '#hubs'

/** What the records of all offers for recharge days have. */
export interface RechargeDays {
  /** Days reached. */
  dayConut: number
  /** A flag for each day, 1 = claimed. */
  state: readonly number[]
}

export const isDayClaimed = ({ state }: RechargeDays, day: number): boolean => state[day - 1] === 1

export const claimedDays = ({ state }: RechargeDays): number => state.filter(flag => flag === 1).length

/** Unclaimed days first; among equals those that `isNear`, then the given order. */
export function sortedDays<Row>(
  rows: readonly Row[],
  record: RechargeDays,
  dayOf: (row: Row) => number,
  isNear: (row: Row) => boolean = () => false,
): Row[] {
  const rank = (row: Row) => (isDayClaimed(record, dayOf(row)) ? 2 : 0) + (isNear(row) ? 0 : 1)
  return [...rows].sort((a, b) => rank(a) - rank(b))
}

/** The shop page that an offer opens for a player who has not paid enough and has already made the first recharge. */
const nextBest = {
  dayGift: () => (dataHub.chaozhiGiftInfo.getChaozhiIsOpen() ? P.chaozhiGiftPanel : P.goldShopPanel),
  skin: () =>
    isSystemOpen(P.pigGiftPanel) && dataHub.chaozhiGiftInfo.getPigBuyState() === PackState.toBuy
      ? P.pigGiftPanel
      : P.goldShopPanel,
  attendance: () => P.dailyDealTabView,
}

export function rechargePageFor(offer: keyof typeof nextBest): number {
  return dataHub.chaozhiGiftInfo.isFirstRechargeOffered() ? P.firstRechargePanel : nextBest[offer]()
}
