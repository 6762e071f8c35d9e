import { ItemId } from '#config/items/itemId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import { LaddersText } from '../../laddersText.table'
import { askToBuyOne } from '../../widgets/ladderWidgets'

export const ticketCountText = (): string => shortNumber(dataHub.valorBattleInfo.getTicketCount())

export function buyTicket(): void {
  const { valorBattleInfo: valor } = dataHub
  const price = () => configHub.conditionTemplateList.getValorBattleTicketBuyPrice(valor.getBuyTicketCount() + 1)
  if (valor.isMaxTicketCount()) managerHub.tipsManager.showFloatDesc(LaddersText.ticketsFull)
  else askToBuyOne(ItemId.VALOR_TICKET, price, () => managerHub.valorBattleMessageSender.sendBuy(1))
}
