import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { cardTries } from '#features/dungeons/gemCopy/gemCopyRules'
import { productAt } from '#features/payments/pack/packProduct'
import { drawPackButton } from '#features/payments/pack/packRow'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../shopsText.table'
import { cardButton, tapCard } from './cardOffer'
import { growFigure } from './growFigure'

type View = typeof import('./gemPerksPanel.view').default

const TIP_MARGINS = 40

const gemCard = () => configHub.privilegeCardTemplateList.CardType_GemPerks

/** The card that gives more tries in the gem copy and allows automatic digging. */
export class GemPerksPanel extends BasePanel<View> {
  override __isZButtom = true

  override initUI(): void {
    const { ui } = this
    growFigure(ui.miner)
    ui.triesLabel.setString(`每日加${cardTries()}次`)
    ui.tipLabel.setStringById(ShopsText.gemCardHint)
    ui.heart.addTouchCallBack(this.showInfoTip, this)
    for (const ground of [ui.panelBg, ui.infoTip]) ground.addTouchCallBack(() => ui.infoTip.hide())
    ui.btn.addTouchCallBack(() => {
      ui.infoTip.hide()
      tapCard(gemCard(), productAt(RechargeFamily.Type_GemPerks))
    })
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.Privilege_Info_Update, this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const cards = configHub.privilegeCardTemplateList
    const card = cards.getListByType(gemCard())
    const { wonderActivityInfo: welfare } = dataHub
    const record = welfare.hasPrivilege(gemCard()) ? welfare.getPrivilegeDataByType(gemCard()) : undefined
    const daily = cards.getListByOpenDay(card?.dailyAward ?? [], record?.openDay)
    for (const n of [1, 2] as const) {
      const award = daily[n - 1]
      ui[`daily${n}`].setVisible(!!award)
      if (!award) continue
      showItem(ui[`daily${n}/gridPos`], award).setCountHide()
      ui[`daily${n}/label`].setString(`x${shortNumber(award.count)}`)
    }
    ui.payList.setItems(card?.getShowPayAward(record?.openDay) ?? [], { align: 'center' })
    ui.openLayer.setVisible(!!record)
    ui.closeLayer.setVisible(!record)
    if (record)
      ui['openLayer/daysLabel'].setString(`${Math.floor(dataHub.systemDateInfo.daysUntil(record.validDate - 1))}<br/>日`)
    drawPackButton(ui, cardButton(gemCard(), productAt(RechargeFamily.Type_GemPerks)))
    ui.infoTip.hide()
  }

  private showInfoTip(): void {
    const label = this.ui['infoTip/label']
    label.setStringById(SharedText.gemCardGain)
    this.ui['infoTip/bg'].setSize(null, label.getTextHeight() + TIP_MARGINS)
    this.ui.infoTip.show()
  }
}
