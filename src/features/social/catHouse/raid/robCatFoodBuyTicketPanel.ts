import { ItemId, PayType } from '#config/items/itemId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { BuyPanel } from '#features/shops/buy/buyPanel'
import { dataHub, managerHub } from '#hubs'
import { raidLimits } from '../catRules'

const COUNT_ALONE = 1

/** Sells raid tickets for gold, up to the most that a player may hold. */
export class RobCatFoodBuyTicketPanel extends BuyPanel<undefined> {
  protected override applyParams(): void {
    const affordable = Math.floor(dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold) / this.unitPrice)
    const room = raidLimits().mostTickets - dataHub.catHourseInfo.robTicketCount
    this.showOffer(ItemId.ROB_CATFOOD_ID, 1)
    this.setChoice(Math.max(Math.min(affordable, room), 0), COUNT_ALONE)
  }

  protected override get unitPrice(): number {
    return raidLimits().ticketPrice
  }

  protected override get priceColors() {
    return ['#1a2614', OnPaper.short] as const
  }

  protected override sendPurchase(count: number): void {
    managerHub.catHouseMessageSender.sendRobCatFoodBuyCount(count)
  }
}
