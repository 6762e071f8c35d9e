import { managerHub } from '#hubs'
import { PackState } from '../pack/messages'
import { type PackButton, priceButton } from '../pack/packRow'
import type { PayGiftTemplateInfo } from '../pack/payGiftTemplateList'
import type { RechargeTemplateInfo } from '../recharge/rechargeTemplateList'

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
  else if (state === PackState.toBuy && pack && product) managerHub.rechargeManager.showPay(product, pack.index)
}
