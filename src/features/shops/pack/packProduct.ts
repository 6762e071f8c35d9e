import { configHub } from '#hubs'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'
import type { PayGiftTemplateInfo } from './payGiftTemplateList'

/** States of a pack that is first paid and then claimed. */
export const PackState = { toBuy: 0, toClaim: 1, done: 2 } as const

/** The payment product of a family at a price in hundredths. */
export const productAtPrice = (family: number, hundredths: number): RechargeTemplateInfo | null =>
  configHub.rechargeTemplateList.getTmpByTypePrice(family, hundredths / 100)

export const productOfPack = (pack: PayGiftTemplateInfo | null): RechargeTemplateInfo | null =>
  pack && productAtPrice(pack.payType, pack.needRecharge)
