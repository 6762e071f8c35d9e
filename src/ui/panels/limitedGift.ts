import { PanelId as P } from '../../config/panelId.table'
import { configHub, dataHub, managerHub } from '../../hubs'

/**
 * Which panel opens for somebody who wants to buy: a stone that a limited gift holds is offered as that gift first.
 * Null opens nothing now.
 */
export function offerGift(shopId: number): number | null {
  const { shopType } = configHub
  if (!shopType.getShowBuyGetPanelByShopId(shopId)) return P.buyPanel
  const gifts = dataHub.timeLimitGiftInfo
  if (!gifts.isCanSendLimitGift) return P.buyGetPanel
  if (gifts.sendLimitGiftId > 0) return null
  const giftId = shopType.getLimitGiftIdByShopId(shopId)!
  if (!gifts.getCanSendBuyGift(giftId)) return P.buyGetPanel
  managerHub.timeLimitGiftMessageSender.sendOpenLimitId(giftId)
  return null
}
