import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { drawPackButton, type PackButton } from '../pack/packRow'
import * as pass from './gatePassRules'

type View = typeof import('./tongGuanZhanLingBuyPanel.view').default
type Params = PanelParams['tongGuanZhanLingBuyPanel']

const REMINDER = 1

/** The step from which the product for sale is read. */
function sellingStep() {
  const [first, second] = pass.passSteps()
  return second ?? first
}

/** Sells the gate pass and shows the awards that it gives at once and in total. */
export class TongGuanZhanLingBuyPanel extends BasePanel<View, Params> {
  override initUI(): void {
    const { ui } = this
    const atOnce = pass.mergedAwards((step, track) => pass.isReached(step) && !pass.isClaimed(step, track))
    this.initFrame('card', 'closeBtn')
    ui.stage.setTouchEnable(true)
    ui.btn.addTouchCallBack(this.onBtnClick, this)
    ui.emptyLabel.setVisible(atOnce.length === 0)
    ui.itemList1.setItems(atOnce, { align: 'center' })
    ui.itemList2.setItems(pass.mergedAwards(), { align: 'center' })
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
    if (this.isReminder) return { label: text(10000454), state: 'buy' }
    if (pass.isPassBought()) return { label: text(10000120), state: 'claim' }
    return { label: pass.priceText(pass.passProduct(sellingStep())), state: 'buy' }
  }

  private updateBtn(): void {
    drawPackButton(this.ui, this.button)
  }

  private onBtnClick(): void {
    if (this.isReminder) {
      this.closePanel()
      managerHub.uiManager.showPanel(PanelId.tongGuanZhanLingPanel)
    } else if (pass.isPassBought()) {
      managerHub.wonderActivityMessageSender.sendTongGuanZhanLingAwardGet(0, 0)
      this.closePanel()
    } else {
      const step = sellingStep()
      const product = pass.passProduct(step)
      if (product) managerHub.rechargeManager.showPay(product, step.index)
    }
  }
}
