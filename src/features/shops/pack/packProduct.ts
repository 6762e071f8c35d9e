import type { XuanZhangTeMaiRecord } from '#features/activities/offers/outfitSales'
import { packFamilyOf } from '#features/activities/week/activityTempType'
import type { WeekActivityGiftTemplateInfo } from '#features/activities/week/weekActivityGiftTemplateList'
import { configHub } from '#hubs'
import { RechargeFamily as F } from '../recharge/rechargeFamily.table'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'
import { PackState } from './messages'
import type { PayGiftTemplateInfo } from './payGiftTemplateList'

/** Payment families of the daily deals. */
export const DealFamily = {
  single: F.Type_DailyDeal,
  firstBundle: F.Type_FirstDealBundle,
  secondBundle: F.Type_SecondDealBundle,
} as const

/** Whether a pack pays for all others of the day. */
export const isDealBundle = ({ payType }: PayGiftTemplateInfo): boolean =>
  payType === DealFamily.firstBundle || payType === DealFamily.secondBundle

/** Whether a daily deal lights the red dot. A free one waits without a payment, a bundle is claimed with its packs. */
export const isDealWaiting = (pack: PayGiftTemplateInfo, state: number): boolean =>
  !isDealBundle(pack) && (state === PackState.toClaim || (state === PackState.toBuy && pack.needRecharge === 0))

// The payment products of what is sold.

/** At a place in the list of a family, counted from 0. */
export const productAt = (family: number, place = 0): RechargeTemplateInfo | undefined =>
  configHub.rechargeTemplateList.getList(configHub.gameConfig.agentId, family)[place]

/** Of a family at a price in hundredths. */
export const productAtPrice = (family: number, hundredths: number): RechargeTemplateInfo | null =>
  configHub.rechargeTemplateList.getTmpByTypePrice(family, hundredths / 100)

export const productOfPack = (pack: PayGiftTemplateInfo | null | undefined): RechargeTemplateInfo | null =>
  pack ? productAtPrice(pack.payType, pack.needRecharge) : null

export const productOfActivityPack = (
  { actType, price }: WeekActivityGiftTemplateInfo,
  family = packFamilyOf(actType),
): RechargeTemplateInfo | null => configHub.rechargeTemplateList.getTmpByTypePrice(family, price)

export const productOfOutfit = ({ roleShapeShopTempInfo }: XuanZhangTeMaiRecord): RechargeTemplateInfo | null =>
  productAtPrice(F.Type_XuanZhangTeMai, roleShapeShopTempInfo.price)
