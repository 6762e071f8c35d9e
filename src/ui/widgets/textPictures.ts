import { PayType } from '#config/items/itemId.table'
import { UIConst } from '#config/panels/uiConst'
import { managerHub } from '#hubs'

// Icons inside rich texts.

export function moneyPicture(payType: number, size: number): string {
  return UIConst.getImageStr(managerHub.pathManager.getCommonPic(UIConst.getMoneyIcon(payType)), size, size)
}

export const goldPicture = (size = 36): string => moneyPicture(PayType.Gold, size)

/** A ticket, or another item whose icon lies among those of the moneys. */
export function ticketPicture(itemId: number, width: number, height = width): string {
  return UIConst.getImageStr(managerHub.pathManager.getAtlasOnce(UIConst.MoneyIconSheet, String(itemId)), width, height)
}
