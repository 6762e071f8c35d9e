import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { BuyPanel } from '../../buy/buyPanel'

type Params = PanelParams['eggHouseUseEggPanel']

const Text = { title: 10000338, use: 10000319, atMinimum: 10000395, atMaximum: 10000396 } as const
const COUNT_ALONE = 1

/** Chooses how many eggs to open. It only passes the number to the egg house and buys nothing itself. */
export class EggHouseUseEggPanel extends BuyPanel<Params> {
  protected override applyParams([eggItemId, count]: Params): void {
    this.ui.titleLabel.setStringById(Text.title)
    this.ui.buyBtn.setString(text(Text.use))
    this.countBar.setTipLangId(Text.atMinimum, Text.atMaximum)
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
