import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { BuyPanel } from '../../buy/buyPanel'
import { ShopsText } from '../../shopsText.table'

type Params = PanelParams['eggHouseUseEggPanel']

const COUNT_ALONE = 1

/** Chooses how many eggs to open. It only passes the number to the egg house and buys nothing itself. */
export class EggHouseUseEggPanel extends BuyPanel<Params> {
  protected override applyParams([eggItemId, count]: Params): void {
    this.ui.titleLabel.setStringById(ShopsText.chooseEggCount)
    this.ui.buyBtn.setString(text(SharedText.use))
    this.countBar.setTipLangId(SharedText.atLeast, SharedText.atMost)
    this.showOffer(eggItemId, 1)
    this.setChoice(count, COUNT_ALONE, count)
    this.updatePrice()
  }

  override updatePrice(): void {
    this.ui['buyBtn/price'].hide()
  }

  protected override sendPurchase(count: number): void {
    managerHub.gameDispatcher.event(EventType.EggHouse_OpenEggEffct_Dis, count)
  }
}
