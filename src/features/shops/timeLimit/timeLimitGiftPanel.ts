import { EventType } from '#config/eventType.table'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { ImageNumber } from '#ui/kit/imageNumber'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import type { TimeLimitGiftTemplateInfo } from '../offers/timeLimitGiftTemplateList'
import { productAtPrice } from '../pack/packProduct'
import { posterFigure } from '../pack/posterFigure'
import { RechargeFamily } from '../recharge/rechargeFamily.table'

type View = typeof import('./timeLimitedGiftPanel.view').default

const FIGURE = 6022
const BUTTON_GLOW = [510010, 361, 971, 1.35] as const
const TIME_FORMAT = 2
const DIGITS = 'resources/ui/timeLimitedGiftPanel/timeLimitedGiftPanel/XSLBJMMSZ'
/** Pixels; a digit's picture is wider than its step by its outline. */
const REBATE = { left: 280, digitStep: 50, digitWidth: 76, percentWidth: 75 }
const LAST_DOT = 12

const productOfOffer = (offer: TimeLimitGiftTemplateInfo) => productAtPrice(RechargeFamily.Type_LimitGift_Type, offer.price)

export class TimeLimitedGiftPointNode extends rowsIn<View>('timeLimitedGiftPanel').pointNode<TimeLimitGiftPanel> {
  override initUI(): void {
    this.addTouchCallBack(() => this.data.showPage(this.index))
  }

  override resetView(): void {
    this.ui.XSQDQHAN01.setVisible(this.index === Math.min(this.data.page, LAST_DOT))
  }
}

/** The offers that are open for a while, one a page. */
export class TimeLimitGiftPanel extends BasePanel<View> {
  page = 0
  private offer: TimeLimitGiftTemplateInfo | null = null
  private dotCount = 0
  declare private countDown: CountDownUtil
  declare private rebate: ImageNumber

  override initUI(): void {
    const { ui } = this
    const extraHeight = managerHub.uiManager.getAdaptChangeH()
    configHub.alertType.saveAlert(configHub.alertType.TimeLimit_Gift)
    this.initFrame('XSQDJMDT03', 'closeBtn')
    ui.card.setTouchEnable(true)
    ui.XSQDDT.addTouchCallBack(this.closePanel, this)
    ui.XSQDDT.doAdaptSize()
    ui.XSQDDT.doMove(0, -extraHeight / 2)
    ui.arrow1.addTouchCallBack(() => this.showPage(this.page - 1))
    ui.arrow2.addTouchCallBack(() => this.showPage(this.page + 1))
    ui.buyBtn.addTouchCallBack(this.buy, this)
    this.countDown = countDownOn(ui.timeLabel, TIME_FORMAT)
    this.rebate = new ImageNumber(ui.rebateLayer)
    this.rebate.setSkinPath(DIGITS)
    this.rebate.setNumGrap(REBATE.digitStep - REBATE.digitWidth)
    posterFigure(ui.spinePos, 260, 545).setResId(FIGURE)
    this.spawnEffect(...BUTTON_GLOW)
  }

  override initEvent(): void {
    this.listen(dataHub.timeLimitGiftInfo, EventType.TimeLimit_Gift_Info, (isFirst: number) => isFirst || this.showPage(0))
  }

  override setParams(): void {
    super.setParams()
    this.showPage(this.page)
  }

  /** An offer may have ended since the last page was drawn: a page past the end is the last one. */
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
    this.drawRebate(this.offer.percentage)
    ui.itemList.setItems(this.offer.awards, { align: 'center' })
    ui.countLabel.setStringById(10000656, record.buyTimes, this.offer.limit)
    ui.buyBtn.setString(productOfOffer(this.offer)?.priceLabel ?? '')
    ui.talkLabel.setStringById(Number(this.offer.descript))
    this.countDown.start(record.endTime - now(), null, this.closePanel, null, this)
  }

  private drawDots(count: number): void {
    const { pointList } = this.ui
    if (count === this.dotCount) for (const dot of pointList.getItems()) dot.resetView()
    else pointList.setRows(new Array<TimeLimitGiftPanel>(count).fill(this), TimeLimitedGiftPointNode, { align: 'center' })
    this.dotCount = count
  }

  private drawRebate(percentage: number): void {
    const end = REBATE.left + REBATE.digitStep * String(percentage).length
    this.rebate.setFight(percentage)
    this.ui.percent.setPosition(end)
    this.ui.plus.setPosition(end + REBATE.percentWidth)
  }

  private buy(): void {
    const product = this.offer && productOfOffer(this.offer)
    if (this.offer && product) managerHub.rechargeManager.showPay(product, this.offer.id)
  }

  override dispose(): void {
    super.dispose()
    dataHub.timeLimitGiftInfo.settleRequest()
  }
}
