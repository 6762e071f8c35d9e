import { PanelId as P } from '#config/panels/panelId.table'
import { ShopType } from '#features/shops/shop/shopType'
import { dataHub, managerHub } from '#hubs'

/** Offers a limited gift to a player who lacks something that it holds. True when the offer comes. */
export function offerGift(giftId: number | undefined): boolean {
  const gifts = dataHub.timeLimitGiftInfo
  if (!gifts.isCanSendLimitGift) return false
  if (gifts.sendLimitGiftId > 0) return true
  if (giftId === undefined || !gifts.getCanSendBuyGift(giftId)) return false
  managerHub.timeLimitGiftMessageSender.sendOpenLimitId(giftId)
  return true
}

/** The panel that opens for a player who wants to buy; null when a limited gift is offered instead. */
export function panelToBuy(shopId: number): number | null {
  if (!ShopType.getShowBuyGetPanelByShopId(shopId)) return P.buyPanel
  return offerGift(ShopType.getLimitGiftIdByShopId(shopId)) ? null : P.buyGetPanel
}
