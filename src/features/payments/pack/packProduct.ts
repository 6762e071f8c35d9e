import { text } from '#core/text/yuyanbaoManager'
import { configHub } from '#hubs'
import { PaymentsText } from '../paymentsText.table'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'
import type { PayGiftTemplateInfo } from './payGiftTemplateList'

// Payment products and their prices.

/** The product at a place in the list of a family, counted from 0. */
export const productAt = (family: number, place = 0): RechargeTemplateInfo | undefined =>
  configHub.rechargeTemplateList.getList(configHub.gameConfig.agentId, family)[place]

/** The product of a family with this price in hundredths. */
export const productAtPrice = (family: number, hundredths: number): RechargeTemplateInfo | null =>
  configHub.rechargeTemplateList.getTmpByTypePrice(family, hundredths / 100)

export const productOfPack = (pack: PayGiftTemplateInfo | null | undefined): RechargeTemplateInfo | null =>
  pack ? productAtPrice(pack.payType, pack.needRecharge) : null

/** The price on a button; empty without a product. */
export const priceText = (product: RechargeTemplateInfo | null | undefined, textId: number = PaymentsText.plainPrice): string =>
  product ? text(textId, product.priceLabel) : ''
