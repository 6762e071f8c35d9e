import { type PackButton, priceButton } from '#features/payments/pack/packRow'
import { PackState } from '#features/payments/pack/packState'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { managerHub } from '#hubs'

/** The current stage of a gift that is first paid and then claimed. */
export interface StagedGift {
  state: number
  pack: PayGiftTemplateInfo | null
  product: RechargeTemplateInfo | null | undefined
  claim(): void
}

export function giftButton({ state, product }: StagedGift): PackButton {
  if (state === PackState.toBuy) return product ? priceButton(product.showPrice) : { label: '', state: 'buy' }
  return state === PackState.toClaim ? { label: '领取', state: 'claim' } : { label: '已领取', state: 'done' }
}

/** Performs the action that `giftButton` shows. */
export function tapGift({ state, pack, product, claim }: StagedGift): void {
  if (state === PackState.toClaim) claim()
  else if (state === PackState.toBuy) managerHub.rechargeManager.showPay(product, pack?.index)
}
