import { configHub, dataHub } from '#hubs'

/** Privilege type that allows more exchanges a day. */
const EXTRA_USES = 3
export const MOST_AT_ONCE = 10

/** The exchanges that are possible now. The button for several at once uses only paid ones. */
export function exchangeOffer() {
  const { freeCount, countList } = configHub.conditionTemplateList.getGoldInfo()
  const { usedFreeCount = 0, usedRechargeCount = 0 } = dataHub.getGoldInfo
  const total = freeCount + configHub.vipTemplateList.getPrivilegeCountByType(EXTRA_USES)
  const left = Math.max(total - usedFreeCount - usedRechargeCount, 0)
  const freeLeft = freeCount - usedFreeCount
  return {
    total,
    left,
    isFree: freeLeft > 0,
    /** Gold for one paid exchange. */
    price: countList.at(-1)?.count ?? 0,
    tenCount: Math.max(Math.min(MOST_AT_ONCE, left - freeLeft), 0),
  }
}
