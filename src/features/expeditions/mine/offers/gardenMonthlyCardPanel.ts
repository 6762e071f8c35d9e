/*
 * Fills the popup of the mine's monthly card with perk rows, the days left and a single offer
 * button. `initUI` sets the fixed texts and the rows once, while `resetView` draws what can change
 * and is called again on `Privilege_Info_Update`. The drawn button and the tap handler take the
 * same card type and product, so the two must be changed together.
 */
import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { productAt } from '#features/payments/pack/packProduct'
import { drawOffer } from '#features/payments/pack/packRow'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { cardButton, tapCard } from '#features/shops/card/cardOffer'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { ExpeditionsText } from '../../expeditionsText.table'

type View = typeof import('./gardenMonthlyCardPanel.view').default

/**
 * Both are functions, so config and product are looked up at the moment of use and not while the
 * module loads.
 */
const cardType = () => configHub.privilegeCardTemplateList.CardType_Mine
const product = () => productAt(RechargeFamily.Type_GardenMonthlyCard)

/** A perk of the card, with the item that it gives. */
class GardenMonthlyCardItem extends rowsIn<View>('gardenMonthlyCardPanel').item<string> {
  override resetView(): void {
    const { ui } = this
    // Groups are read as [row, itemId, count] with rows counted from 1, so index 0 looks for row
    // 1. If several match, the last one wins; if none does, the perk is shown as text alone.
    const groups = configHub.conditionTemplateList.getValueList2(ConditionType.Garden_Item_Data)
    const [, itemId, count] = groups.findLast(([row]) => row === this.index + 1) ?? []
    const item = itemId ? configHub.itemtemplateList.getTemp(itemId) : null
    ui.label.setString(this.data)
    ui.img.setVisible(!!item)
    ui.numLabel.setVisible(!!item)
    if (!item) return
    ui.img.loadSheetPic(item.sheet_pic, item.pic)
    ui.numLabel.setString(`\tx${count}`)
  }
}

/** The mine's card: bought once a month, claimed once a day. */
export class GardenMonthlyCardPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    ui.panelBg.setTouchEnable(true)
    ui.titleLabel.setStringById(ExpeditionsText.cardPrivileges)
    ui.tipsLabel.setStringById(ExpeditionsText.cardHint)
    ui.equityList.setRows(dataHub.gardenActivityInfo.GetMonthlyCardDesc(), GardenMonthlyCardItem)
    ui.oneKeyBuyBtn.addTouchCallBack(() => tapCard(cardType(), product()))
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.Privilege_Info_Update, this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const button = cardButton(cardType(), product())
    // In the 'buy' state the record is not looked up, so the label then says the card is not
    // activated.
    const record = button.state === 'buy' ? null : dataHub.wonderActivityInfo.getPrivilegeDataByType(cardType())
    ui.timeDownLabel.setString(
      record
        ? text(ExpeditionsText.cardDaysLeft, dataHub.systemDateInfo.getBetweenTimeDay(now(), record.validDate))
        : text(SharedText.notActivated),
    )
    drawOffer(ui.oneKeyBuyBtn, button)
  }
}
