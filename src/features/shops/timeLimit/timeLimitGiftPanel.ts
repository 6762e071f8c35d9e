import { EventType } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { now } from '#core/time/systemDateInfo'
import { priceText, productAtPrice } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TimeLimitGiftTemplateInfo } from '../offers/timeLimitGiftTemplateList'
import { type PosterView, RebatePosterPanel } from './rebatePosterPanel'

const LAST_DOT = 12

const productOfOffer = (offer: TimeLimitGiftTemplateInfo) => productAtPrice(RechargeFamily.Type_LimitGift_Type, offer.price)

class TimeLimitedGiftPointNode extends rowsIn<PosterView>('timeLimitedGiftPanel').pointNode<TimeLimitGiftPanel> {
  override initUI(): void {
    this.addTouchCallBack(() => this.data.showPage(this.index))
  }

  override resetView(): void {
    this.ui.XSQDQHAN01.setVisible(this.index === Math.min(this.data.page, LAST_DOT))
  }
}

/** The time-limited offers, one on each page. */
export class TimeLimitGiftPanel extends RebatePosterPanel {
  protected readonly figureId = 6022
  page = 0
  private offer: TimeLimitGiftTemplateInfo | null = null
  private dotCount = 0

  override initUI(): void {
    super.initUI()
    const { ui } = this
    AlertType.saveAlert(AlertType.TimeLimit_Gift)
    ui.arrow1.addTouchCallBack(() => this.showPage(this.page - 1))
    ui.arrow2.addTouchCallBack(() => this.showPage(this.page + 1))
  }

  override initEvent(): void {
    this.listen(dataHub.timeLimitGiftInfo, EventType.TimeLimit_Gift_Info, isFirst => {
      if (!isFirst) this.showPage(managerHub.uiManager.isRenewing ? this.page : 0)
    })
  }

  override setParams(): void {
    super.setParams()
    this.showPage(this.page)
  }

  override renew(): void {
    this.showPage(this.page)
  }

  /** Offers may have ended since the last drawing. If the page no longer exists, the last page is shown. */
  showPage(page: number): void {
    const { ui } = this
    const offers = dataHub.timeLimitGiftInfo.getNotBuyList()
    this.page = Math.min(page, offers.length - 1)
    const [id, record] = offers[this.page] ?? []
    this.offer = record ? configHub.timeLimitGiftTemplatelist.getItem(id) : null
    if (!this.offer) {
      this.closePanel()
      return
    }
    ui.arrow1.setVisible(this.page > 0)
    ui.arrow2.setVisible(this.page < offers.length - 1)
    this.drawDots(offers.length)
    ui.buyBtn.setString(priceText(productOfOffer(this.offer)))
    ui.talkLabel.setStringById(Number(this.offer.descript))
    const { percentage, awards, limit } = this.offer
    this.drawOffer({ percentage, awards, limit, bought: record.buyTimes, secondsLeft: record.endTime - now() })
  }

  private drawDots(count: number): void {
    const { pointList } = this.ui
    if (count === this.dotCount) for (const dot of pointList.getItems()) dot.resetView()
    else pointList.setRows(new Array<TimeLimitGiftPanel>(count).fill(this), TimeLimitedGiftPointNode, { align: 'center' })
    this.dotCount = count
  }

  protected buy(): void {
    if (this.offer) managerHub.rechargeManager.showPay(productOfOffer(this.offer), this.offer.id)
  }

  override dispose(): void {
    super.dispose()
    dataHub.timeLimitGiftInfo.settleRequest()
  }
}
