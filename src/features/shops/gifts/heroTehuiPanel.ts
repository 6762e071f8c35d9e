import { EventType } from '#config/eventType.table'
import { productOfPack } from '#features/payments/pack/packProduct'
import { priceButton } from '#features/payments/pack/packRow'
import { PackState } from '#features/payments/pack/packState'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'

type View = typeof import('./heroTehuiPanel.view').default

const MAIN_AWARDS = 2

/** An offer of one hero, which can be bought once and for a limited time. */
export class HeroTehuiPanel extends BasePanel<View> {
  private pack!: PayGiftTemplateInfo | null
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    const { payGiftTemplateList: packs } = configHub
    this.pack = packs.getTempListByGetIndex(packs.HeroTehui_Gift, 0, dataHub.chaozhiGiftInfo.getHeroOpenDay() ?? undefined)
    const product = productOfPack(this.pack)
    const awards = this.pack?.awardList ?? []
    this.initFrame('card', 'closeBtn')
    ui.buyBtn.setString(product ? priceButton(product.showPrice).label : '')
    ui.buyBtn.addTouchCallBack(this.buy, this)
    ui.itemList1.setItems(awards.slice(0, MAIN_AWARDS))
    ui.itemList2.setItems(awards.slice(MAIN_AWARDS), { align: 'center' })
    this.countDown = countDownOn(ui.countLabel, TimeFormat.clock)
  }

  override initEvent(): void {
    this.listen(dataHub.chaozhiGiftInfo, EventType.HeroTehui_Info, this.followOffer)
  }

  override setParams(): void {
    super.setParams()
    this.followOffer()
  }

  private followOffer(): void {
    const { chaozhiGiftInfo: info } = dataHub
    if (info.getHeroLeftTime() <= 0 || info.heroBuyState > PackState.toBuy) this.closePanel()
    else this.countDown.start(info.getHeroLeftTime(), null, this.closePanel, null, this)
  }

  private buy(): void {
    if (dataHub.chaozhiGiftInfo.heroBuyState === PackState.toBuy)
      managerHub.rechargeManager.showPay(productOfPack(this.pack), this.pack?.index)
  }
}
