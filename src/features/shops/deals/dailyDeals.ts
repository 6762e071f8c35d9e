import { PackState } from '#features/payments/pack/packState'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { RechargeFamily as F } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub } from '#hubs'

/** Payment families of the daily deals. */
export const DealFamily = {
  single: F.Type_DailyDeal,
  firstBundle: F.Type_FirstDealBundle,
  secondBundle: F.Type_SecondDealBundle,
} as const

/** Whether a pack pays for all others of the day. */
export const isDealBundle = ({ payType }: PayGiftTemplateInfo): boolean =>
  payType === DealFamily.firstBundle || payType === DealFamily.secondBundle

export const dealState = (pack: PayGiftTemplateInfo): number => dataHub.dailyDealInfo.getRewardState(pack.id)

/** Today's packs, and the bundles that buy or claim all of them. */
export function dailyDeals() {
  const packs = configHub.payGiftTemplateList.getTempList(configHub.payGiftTemplateList.DailyDeal)
  const paid = packs.filter(pack => pack.needRecharge > 0)
  const isDone = (pack: PayGiftTemplateInfo) => dealState(pack) === PackState.done
  const bundleOf = (family: number) => packs.findLast(pack => pack.payType === family)
  return {
    singles: packs
      .filter(pack => !isDealBundle(pack))
      .sort((a, b) => Number(isDone(a)) - Number(isDone(b)) || a.needRecharge - b.needRecharge || a.id - b.id),
    firstBundle: bundleOf(DealFamily.firstBundle),
    secondBundle: bundleOf(DealFamily.secondBundle),
    canBuyBundle: paid.every(pack => dealState(pack) <= PackState.toBuy),
    canClaimAll: paid.some(pack => dealState(pack) === PackState.toClaim),
    isAllDone: packs.filter(pack => pack.payType === DealFamily.single).every(isDone),
  }
}
