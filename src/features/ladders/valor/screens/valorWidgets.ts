import { ItemId } from '#config/items/itemId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { LaddersText } from '../../laddersText.table'
import { askToBuyOne } from '../../widgets/ladderWidgets'

/** Draws a duan's badge with its name, or with `name`, in the duan's colour. */
export function drawDuanBadge(picture: TUIImage, label: TUILabel, duanId: number, name?: string): void {
  const duan = configHub.valorBattleDuanTemplateList.getTemp(duanId)
  if (!duan) return
  picture.loadOutPic(duan.getIconPath())
  label.setString(name ? configHub.uiConst.getColorString(name, duan.getFontColorStr()) : duan.getColorDuanName())
}

export const ticketCountText = (): string => shortNumber(dataHub.valorBattleInfo.getTicketCount())

export function buyTicket(): void {
  const { valorBattleInfo: valor } = dataHub
  const price = () => configHub.conditionTemplateList.getValorBattleTicketBuyPrice(valor.getBuyTicketCount() + 1)
  if (valor.isMaxTicketCount()) managerHub.tipsManager.showFloatDesc(LaddersText.ticketsFull)
  else askToBuyOne(ItemId.VALOR_TICKET, price, () => managerHub.valorBattleMessageSender.sendBuy(1))
}
