/*
 * Decides what the button of a privilege card says and does. cardState reduces the player's record
 * to buy, claim or done; cardButton turns that into a caption, and tapCard into a payment or a
 * claim message. tapCard works out the state anew, so a tap follows the record at that moment even
 * if the caption is older.
 */
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { isAwardOpen } from '#features/activities/welfare/privileges'
import { priceText } from '#features/payments/pack/packProduct'
import type { PackButton } from '#features/payments/pack/packRow'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'

const [CLAIM, CLAIMED] = [SharedText.claimGift, SharedText.claimed]

/** The button state of a card. The free gift is never for sale; the gift and the perpetual card don't expire. */
export function cardState(type: number): PackButton['state'] {
  const { CardType_DailyFree, CardType_Perpetual } = configHub.privilegeCardTemplateList
  const record = dataHub.wonderActivityInfo.getPrivilegeDataByType(type)
  if (!record) return type === CardType_DailyFree ? 'done' : 'buy'
  // A card has run out in the very second of its validDate, since equality with now() already
  // counts.
  if (type !== CardType_DailyFree && type !== CardType_Perpetual && record.validDate <= now()) return 'buy'
  return isAwardOpen(record) ? 'claim' : 'done'
}

export function cardButton(type: number, product?: RechargeTemplateInfo): PackButton {
  const state = cardState(type)
  return { state, label: state === 'buy' ? priceText(product) : text(state === 'claim' ? CLAIM : CLAIMED) }
}

/** Performs the action that `cardButton` shows. */
export function tapCard(type: number, product?: RechargeTemplateInfo): void {
  // In the state `done` a tap does nothing.
  const state = cardState(type)
  if (state === 'claim') managerHub.wonderActivityMessageSender.sendPrivilegeAwardGet(type)
  else if (state === 'buy') managerHub.rechargeManager.showPay(product)
}
