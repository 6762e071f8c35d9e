import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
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
    const { eggHouseInfo: info } = dataHub
    // While this panel was loading, the player may have opened a free silver egg.
    info.curFindType = this._itemId === ItemId.GLODEGG_TEMPLATE_ID ? info.GOLD_FIND_TYPE : info.SILVER_FIND_TYPE
    managerHub.gameDispatcher.event(EventType.EggHouse_OpenEggEffct_Dis, count)
  }
}
