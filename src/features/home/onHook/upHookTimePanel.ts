import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { HOUR_SEC, MINUTE_SEC } from '#core/time/durations'
import { productAtPrice } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { HomeText } from '../homeText.table'

type View = typeof import('./upHookTimePanel.view').default

const CURRENT_Y = { withNext: 508, alone: 574 }

const stepOf = (ahead: number) => configHub.onHookTemplateList.getItem(dataHub.onHookInfo.getBuyId() + ahead)

/** Sells the next extension of the idle time. */
export class UpHookTimePanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.label1.setStringById(HomeText.raiseLimitForever)
    this.ui.btn.addTouchCallBack(this.buy, this)
  }

  override initEvent(): void {
    this.listen(dataHub.onHookInfo, EventType.OnHook_Info, this.resetView)
    this.listen(dataHub.onHookInfo, EventType.OnHook_Time_Up, this.onBought)
  }

  override resetView(): void {
    const { label2, label3, label4, jiantou, btn } = this.ui
    const [current, next] = [stepOf(0), stepOf(1)]
    const most = dataHub.onHookInfo.getMaxHookTime()
    const more = next ? next.addTime - (current?.addTime ?? 0) : 0
    label2.setStringById(HomeText.limitHours, most / HOUR_SEC)
    label2.setPosition(null, next ? CURRENT_Y.withNext : CURRENT_Y.alone)
    label3.setStringById(HomeText.limitHours, (most + more) / HOUR_SEC)
    label4.setStringById(HomeText.eachRaiseAdds, more / MINUTE_SEC)
    for (const node of [jiantou, label3, label4]) node.setVisible(next !== null)
    btn.setString(text(SharedText.yuan, ((next ?? current)?.price ?? 0) / 100))
  }

  private buy(): void {
    const next = stepOf(1)
    if (next) managerHub.rechargeManager.showPay(productAtPrice(RechargeFamily.Type_UpHookTime, next.price), next.id)
  }

  private onBought(): void {
    managerHub.tipsManager.showFloatDesc(HomeText.idleTimeRaised)
    this.closePanel()
  }
}
