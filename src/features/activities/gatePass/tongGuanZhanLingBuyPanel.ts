import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { drawPackButton, type PackButton } from '#features/payments/pack/packRow'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ActivitiesText } from '../activitiesText.table'
import { gatePass, offerText } from './gatePassRules'

type View = typeof import('./tongGuanZhanLingBuyPanel.view').default
type Params = PanelParams['tongGuanZhanLingBuyPanel']

const REMINDER = 1

/** The step from which the product for sale is read. */
function sellingStep() {
  const [first, second] = gatePass.steps
  return second ?? first
}

/** Sells the gate pass and shows the awards that it gives at once and in total. */
export class TongGuanZhanLingBuyPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('card', 'closeBtn')
    this.ui.stage.setTouchEnable(true)
    this.ui.btn.addTouchCallBack(this.onBtnClick, this)
  }

  /** Also redraws the open panel when the next pass has started. */
  override resetView(): void {
    const { ui } = this
    const atOnce = gatePass.waiting(gatePass.steps)
    ui.emptyLabel.setVisible(atOnce.length === 0)
    ui.itemList1.setItems(atOnce, { align: 'center' })
    ui.itemList2.setItems(gatePass.sum(gatePass.steps), { align: 'center' })
    this.updateBtn()
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.TongGuanZhanLing_Update, this.updateBtn)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.updateBtn()
  }

  private get isReminder(): boolean {
    return this.params?.type === REMINDER
  }

  private get button(): PackButton {
    if (this.isReminder) return { label: text(ActivitiesText.goThere), state: 'buy' }
    if (gatePass.isBought()) return { label: text(SharedText.claimGift), state: 'claim' }
    return { label: offerText(sellingStep()), state: 'buy' }
  }

  private updateBtn(): void {
    drawPackButton(this.ui, this.button)
  }

  private onBtnClick(): void {
    if (this.isReminder) {
      this.closePanel()
      managerHub.uiManager.showPanel(PanelId.tongGuanZhanLingPanel)
    } else if (gatePass.isBought()) {
      managerHub.wonderActivityMessageSender.sendTongGuanZhanLingAwardGet(0, 0)
      this.closePanel()
    } else {
      const step = sellingStep()
      managerHub.rechargeManager.showPay(gatePass.productOf(step), step?.index)
    }
  }
}
