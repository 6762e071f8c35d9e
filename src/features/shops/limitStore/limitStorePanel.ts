/*
 * Runs a shop with three tabs whose packs can be claimed or bought. Selecting a tab only marks it
 * and requests its page; the rows are drawn when LimitStore_UpdateInfo is heard from
 * dataHub.limitStoreInfo. Rows keep no state of their own and read the purchase counts from that
 * same store when they are drawn. A tap on a row's button sends a claim or opens the payment, and
 * does not change the row itself.
 */
import { EventType } from '#config/eventType.table'
import { productOfPack } from '#features/payments/pack/packProduct'
import { drawPackRow, type PackButton, priceButton } from '#features/payments/pack/packRow'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'

type View = typeof import('./limitStorePanel.view').default

const TABS = [1, 2, 3] as const
type Tab = (typeof TABS)[number]
/**
 * Tab 1 is page 2 in the store's data, tab 3 is page 4. This must agree with the step of 1 in
 * sendUpdateInfo, or updateStore ignores the answers.
 */
const storeOf = (tab: Tab) => tab + 1

const FINGER_EFFECT = 510003
/** The finger is small and placed beside the tab's label, so that it covers no text. */
const [FINGER_SCALE, FINGER_SHIFT] = [0.45, 84]

class LimitStoreItem extends rowsIn<View>('limitStorePanel').item<PayGiftTemplateInfo> {
  override initUI(): void {
    this.ui.btn.addTouchCallBack(this.buy, this)
  }

  override resetView(): void {
    const { type, id, name, limitCount, awardList } = this.data
    this.ui.nameLabel.setString(name)
    this.ui.limitLabel.setString(`限购：${dataHub.limitStoreInfo.getBuyCount(type, id)}/${limitCount}`)
    this.ui.itemList.setItems(awardList)
    drawPackRow(this.ui, this.button)
  }

  private get isSoldOut(): boolean {
    return dataHub.limitStoreInfo.getGiftState(this.data.type, this.data.id) === 0
  }

  private get product(): RechargeTemplateInfo | null {
    return productOfPack(this.data)
  }

  /**
   * Sold out is checked first, so a free pack that is used up shows 已购买 and not 领取. A paid pack
   * without a product gets a label with no price.
   */
  private get button(): PackButton {
    if (this.isSoldOut) return { label: '已购买', state: 'done' }
    if (this.data.needRecharge === 0) return { label: '领取', state: 'claim' }
    const { product } = this
    return product ? priceButton(product.showPrice) : { label: '购买', state: 'claim' }
  }

  private buy(): void {
    if (this.isSoldOut) return
    if (this.data.needRecharge === 0) {
      // A claim names only the page and not the pack.
      managerHub.limitStoreMessageSender.sendGetFree(this.data.type)
      return
    }
    managerHub.rechargeManager.showPay(this.product, this.data.index)
  }
}

/** Packs that can be bought again each day, week or month. */
export class LimitStorePanel extends BasePanel<View> {
  private tab: Tab = 1
  private countDown!: CountDownUtil

  override initUI(): void {
    this.countDown = countDownOn(this.ui.timeLabel, TimeFormat.daysOrClock)
    this.ui['topLayer/finger'].spawnEffect(FINGER_EFFECT, 67, 75, FINGER_SCALE)
    for (const tab of TABS) this.ui[`topLayer/p${tab}`].addTouchCallBack(() => this.selectTab(tab))
  }

  override initEvent(): void {
    this.listen(dataHub.limitStoreInfo, EventType.LimitStore_UpdateInfo, this.updateStore)
    this.listen(dataHub.limitStoreInfo, EventType.Common_RedDot_Update, this.updateRedDots)
  }

  override resetView(): void {
    this.setZButtom()
    this.selectTab(1)
  }

  /**
   * Keeps the selected tab, while resetView returns to the first.
   */
  override renew(): void {
    this.selectTab(this.tab)
  }

  private updateStore(type: number): void {
    this.updateRedDots()
    // An answer for a tab that the player has left must not replace the rows: with tab 3 selected,
    // only page 4 is drawn. The red dots cover all tabs, so they are updated before this test.
    if (type !== storeOf(this.tab)) return
    this.ui.itemList.setRows(dataHub.limitStoreInfo.getInfoListByType(type), LimitStoreItem)
    this.countDown.start(dataHub.limitStoreInfo.getLeftTime(type), null, this.closePanel, null, this)
  }

  private updateRedDots(): void {
    for (const tab of TABS) this.ui[`topLayer/p${tab}`].setReddot(dataHub.limitStoreInfo.getRedState(storeOf(tab)))
  }

  private selectTab(tab: Tab): void {
    this.tab = tab
    for (const n of TABS) this.ui[`topLayer/p${n}/select`].setVisible(n === tab)
    this.ui['topLayer/finger'].setPosition(this.ui[`topLayer/p${tab}`].getPosition().x + FINGER_SHIFT)
    managerHub.limitStoreMessageSender.sendUpdateInfo(tab)
  }
}
