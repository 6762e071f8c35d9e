/*
 * Adds automatic buying and refreshing to the common shop panel. A click on refresh asks a
 * question, and the confirmation checks the limits again before the request is sent. The counts
 * live in shopInfo, and its Shop_GoldRefresh event redraws the caption and the countdown.
 * Subclasses change the shop, the dot, the caption or the click handler through the protected
 * members and overrides.
 */
import { EventType } from '#config/eventType.table'
import { isInIosReview } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { goldPicture } from '#ui/widgets/textPictures'
import { ShopsText } from '../shopsText.table'
import { ShopType } from './shopType'
import { TotalShopPanel } from './totalShopPanel'

const [ASK_FREE, ASK_PAID] = [ShopsText.freeRefreshQuestion, ShopsText.refreshQuestion]
const [RAISE_VIP, NO_REFRESH_LEFT, REFRESHED] = [ShopsText.noRefreshLeftVip, ShopsText.noRefreshLeft, ShopsText.goodsRefreshed]
const DOT_X = 138

/** The gold shop: goods that can be refreshed and bought automatically. */
export class NormalShopPanel extends TotalShopPanel {
  protected _shopId: number = ShopType.Shop_Gold
  protected readonly autoBuyDotId: number = RedDot.shopAutoListVipFourRed
  private countDown!: CountDownUtil

  override initUI(): void {
    super.initUI()
    const { ui } = this
    ui['layer1/btn/label'].setStringById(ShopsText.autoBuy)
    ui['layer1/btn'].addTouchCallBack(this.onAutoBuyClick, this)
    ui.layer2.show()
    ui['layer2/btn'].addTouchCallBack(this.onRefreshClick, this)
    this.countDown = countDownOn(ui['layer2/timeLabel'])
    this.registerRedDot()
  }

  registerRedDot(): void {
    this.ui['layer1/btn'].registerRedDotIds([this.autoBuyDotId], true, DOT_X)
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.shopInfo, EventType.Shop_GoldRefresh, this.updateRefreshTime)
  }

  override resetView(): void {
    super.resetView()
    // The automatic buying button disappears under the same condition that removes the VIP hint in
    // allowPaidRefresh.
    this.ui.layer1.setVisible(!isInIosReview())
    this.drawPrivileges()
  }

  protected override updateUnlocked(): void {
    super.updateUnlocked()
    this.drawPrivileges()
  }

  /** Buying automatically and free refreshes come with VIP levels. */
  private drawPrivileges(): void {
    this.ui['layer1/mask'].setVisible(!dataHub.shopInfo.hasAutoBuy(this._shopId, this._pageType))
    this.updateRefreshTime()
  }

  /**
   * Serves both as the event handler and as a step of each redraw, so it has to stay repeatable.
   */
  updateRefreshTime(): void {
    this.countDown.start(dataHub.systemDateInfo.getRefreshZeroSec())
    this.ui['layer2/btn'].setString(this.refreshCaption)
  }

  protected get refreshCaption(): string {
    return text(this.hasFreeRefresh ? ShopsText.freeRefresh : ShopsText.refresh)
  }

  protected get freeRefreshesUsed(): number {
    return dataHub.shopInfo.getDayFreeRefreshCount(this._shopId, this._pageType)
  }

  /**
   * With a maximum of 2, a used count of 1 leaves one free refresh and a used count of 2 leaves
   * none.
   */
  private get hasFreeRefresh(): boolean {
    return this.freeRefreshesUsed < dataHub.shopInfo.getShopFreeRefreshMaxCount(this._shopId, this._pageType)
  }

  private get paidRefreshesUsed(): number {
    return dataHub.shopInfo.getDayGoldRefreshCount(this._shopId, this._pageType)
  }

  /**
   * The price depends on which paid refresh of the day comes next, so with 0 used the cost of
   * number 1 is looked up.
   */
  private get refreshCost(): number {
    return configHub.conditionTemplateList.getShopRefreshCost(this._shopId, this._pageType, this.paidRefreshesUsed + 1)
  }

  /**
   * The dot goes out on the first click, even if the player may not buy automatically yet and the
   * panel stays closed.
   */
  onAutoBuyClick(): void {
    managerHub.redDotManager.changePopCount(this.autoBuyDotId, 0)
    if (dataHub.shopInfo.hasAutoBuy(this._shopId, this._pageType, true))
      this.showPanel(PanelId.autoBuyPanel, [this._shopId, this._pageType])
  }

  onRefreshClick(): void {
    // Passed as a function, so the free count and the cost are read when the text is built and not
    // at the moment of the click.
    const question = () => (this.hasFreeRefresh ? text(ASK_FREE) : text(ASK_PAID, goldPicture() + this.refreshCost))
    managerHub.tipsManager.askPrice(question, () => this.onRefreshConfirmClick())
  }

  onRefreshConfirmClick(): void {
    // The free count is read again because it may have changed while the question was open. A free
    // refresh skips allowPaidRefresh, and with it the gold check and the messages.
    if (this.hasFreeRefresh || this.allowPaidRefresh()) managerHub.shopMessageSender.sendGoldRefresh(this._shopId)
  }

  /** Whether a paid refresh is possible. The player is told the result in both cases. */
  private allowPaidRefresh(): boolean {
    // Gold is checked first, so a player who is short of it gets none of the messages below.
    if (!dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, this.refreshCost, true)) return false
    const used = this.paidRefreshesUsed
    const isAllowed = used < dataHub.shopInfo.getShopVipRefreshMaxCount(this._shopId, this._pageType)
    // With 3 used, an own limit of 3 and a getShopLastMaxRefrshCount() of 5, the player is advised
    // to raise the VIP level. With 5 used, the message is that no refresh is left.
    const vipHelps = !isInIosReview() && used < configHub.vipTemplateList.getShopLastMaxRefrshCount()
    const refusal = vipHelps ? RAISE_VIP : NO_REFRESH_LEFT
    managerHub.tipsManager.showFloatDesc(isAllowed ? REFRESHED : refusal)
    return isAllowed
  }
}
