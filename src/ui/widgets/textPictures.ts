import { PayType } from '#config/items/itemId.table'
import { configHub, managerHub } from '#hubs'

// Icons inside rich texts.

export function moneyPicture(payType: number, size: number): string {
  const { uiConst } = configHub
  return uiConst.getImageStr(managerHub.pathManager.getCommonPic(uiConst.getMoneyIcon(payType)), size, size)
}

export const goldPicture = (size = 36): string => moneyPicture(PayType.Gold, size)

/** A ticket, or another item whose icon lies among those of the moneys. */
export function ticketPicture(itemId: number, width: number, height = width): string {
  const { uiConst } = configHub
  return uiConst.getImageStr(managerHub.pathManager.getAtlasOnce(uiConst.MoneyIconSheet, String(itemId)), width, height)
}
