import { configHub } from '#hubs'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'
import { PackState } from './messages'
import type { PayGiftTemplateInfo } from './payGiftTemplateList'

/** Payment families of the daily deals. */
export const DealFamily = { single: 3, firstBundle: 4, secondBundle: 5 } as const

/** Whether a pack pays for all others of the day. */
export const isDealBundle = ({ payType }: PayGiftTemplateInfo): boolean =>
  payType === DealFamily.firstBundle || payType === DealFamily.secondBundle

/** Whether a daily deal lights the red dot. A free one waits without a payment, a bundle is claimed with its packs. */
export const isDealWaiting = (pack: PayGiftTemplateInfo, state: number): boolean =>
  !isDealBundle(pack) && (state === PackState.toClaim || (state === PackState.toBuy && pack.needRecharge === 0))

/** The payment product of a family at a price in hundredths. */
export const productAtPrice = (family: number, hundredths: number): RechargeTemplateInfo | null =>
  configHub.rechargeTemplateList.getTmpByTypePrice(family, hundredths / 100)

export const productOfPack = (pack: PayGiftTemplateInfo | null): RechargeTemplateInfo | null =>
  pack && productAtPrice(pack.payType, pack.needRecharge)
