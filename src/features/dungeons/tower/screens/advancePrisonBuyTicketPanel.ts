/*
 * Offers tower tickets through the shared buy panel. When the ticket count changes, the offer is
 * set up again with the room that is left. A purchase only sends a request; the new count arrives
 * with the server's reply.
 */
import { EventType } from '#config/eventType.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { BuyPanel } from '#features/shops/buy/buyPanel'
import { dataHub, managerHub } from '#hubs'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText } from '../../shared/copyParts'
import { ticketOffer } from '../towerRules'

const COUNT_ALONE = 1

/** Sells tower tickets for gold, up to the most that a player may hold. */
export class AdvancePrisonBuyTicketPanel extends BuyPanel<undefined> {
  override initEvent(): void {
    super.initEvent()
    // Tickets also come back by themselves.
    this.listen(dataHub.advancePrisonInfo, EventType.Advance_Prison_Count, this.applyParams)
  }

  protected override applyParams(): void {
    this._payType = PayType.Gold
    this.showOffer(ItemId.ADVANCE_PRISON_TICKET, 1)
    // Never negative: with a limit of 20, 15 held leave room for 5, and 23 held leave 0 rather
    // than -3.
    const room = Math.max(ticketOffer().most - dataHub.advancePrisonInfo.ticketCount, 0)
    this.setChoice(room, COUNT_ALONE, this.countBar.getCurCount() || 1)
  }

  protected override get unitPrice(): number {
    return ticketOffer().price
  }

  protected override sendPurchase(count: number): void {
    floatText(DungeonsText.bought)
    managerHub.copyMessageSender.sendBuyAdvancePrisonTicket(count)
  }
}
