import { PanelId as P } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'

/** Who lacks something that a limited gift holds is offered that gift first: true when it is on its way. */
export function offerGift(giftId: number | undefined): boolean {
  const gifts = dataHub.timeLimitGiftInfo
  if (!gifts.isCanSendLimitGift) return false
  if (gifts.sendLimitGiftId > 0) return true
  if (giftId === undefined || !gifts.getCanSendBuyGift(giftId)) return false
  managerHub.timeLimitGiftMessageSender.sendOpenLimitId(giftId)
  return true
}

/** Which panel opens for somebody who wants to buy; null opens nothing now. */
export function panelToBuy(shopId: number): number | null {
  const { shopType } = configHub
  if (!shopType.getShowBuyGetPanelByShopId(shopId)) return P.buyPanel
  return offerGift(shopType.getLimitGiftIdByShopId(shopId)) ? null : P.buyGetPanel
}
