import { PayType } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { packPageOf } from './activityPages'
import { BY_AD, GiftState } from './activityRecords'
import { ActivityTempType, packFamilyOf } from './activityTempType'
import { ActivityTypeId as A } from './activityTypeId.table'
import type { WeekActivityGiftTemplateInfo as Pack } from './weekActivityGiftTemplateList'

/** Whether the activity sells its pack of pay index 0 for gold. */
export const getIsGift = (actType: number): boolean => packPageOf(actType)?.forGold === 'one'

export function paidWith({ actType, severIndex }: Pack): 'ad' | 'gold' | 'money' {
  if (severIndex === BY_AD) return 'ad'
  const sellsForGold = getIsGift(actType) || actType === A.Type_GrowthTrainGift
  return packPageOf(actType)?.forGold === 'all' || (severIndex === 0 && sellsForGold) ? 'gold' : 'money'
}

export const productOfActivityPack = ({ actType, price }: Pack, family = packFamilyOf(actType)): RechargeTemplateInfo | null =>
  configHub.rechargeTemplateList.getTmpByTypePrice(family, price)

export const goldPriceOf = (pack: Pack): number => Math.round(pack.price * 100)

export const stateOf = (pack: Pack): number => dataHub.activityInfo.getActivityGiftInfoByTempId(pack.id).state

/** Claimable ones first, done ones last. After a purchase a list goes to its top, where the pack waits to be claimed. */
export const sortedPacks = (packs: readonly Pack[]): Pack[] => packs.toSorted((a, b) => stateOf(a) - stateOf(b) || a.id - b.id)

export function claimPack(pack: Pack): void {
  if (stateOf(pack) === GiftState.claimable) managerHub.activityMessageSender.requestWeekGetAward(pack.actType, pack.id)
}

/** What a tap on a pack's button does. A bought pack comes back claimable; the server refuses a sold-out gold pack. */
export function runPack(pack: Pack): void {
  const state = stateOf(pack)
  const means = paidWith(pack)
  if (state === GiftState.claimable) claimPack(pack)
  else if (means === 'ad') {
    const adType = ActivityTempType.getAdId(pack.actType)
    if (adType !== 0) dataHub.adInfo.playAD(adType)
  } else if (means === 'gold') {
    const gold = dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold)
    if (goldPriceOf(pack) > gold) managerHub.tipsManager.showFloatDesc(SharedText.diamondsLacking)
    else managerHub.activityMessageSender.requestBuy(pack.actType, pack.id)
  } else if (state === GiftState.toBuy) managerHub.rechargeManager.showPay(productOfActivityPack(pack), pack.severIndex)
}
