import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { ActivityRecord } from '../week/activityRecords'
import { ActivityTempType } from '../week/activityTempType'
import { sortedPacks } from '../week/packRules'
import { ActivityListPanel } from './activityListPanel'
import { PackRow } from './activityRow'
import { addMoneyBar } from './decorations'
import { type ActivityPage, activityPages } from './pages.table'

type View = typeof import('./weekBlindBoxGiftPanel.view').default

class WeekGiftItemView extends PackRow {}

/** The gift packs of one activity. What a member shows is its row in `activityPages`. */
export class WeekBlindBoxGiftPanel extends ActivityListPanel<View> {
  /** What the list gains where no tab row lies below it. */
  protected tabRowHeight = 190

  protected get member(): ActivityPage {
    return activityPages[this.getPanelId()]
  }

  protected initView(): void {
    const { ui } = this
    const { type, ground, tint, banner, tip, hidesRound, moneys, link, rules, host } = this.member
    this._activeType = type
    ui.bg.setSkin(this.getUrlFromPanelAltas(ground))
    ui.bg.setColor(tint)
    ui['topView/topBg'].loadOutPic(`resources/ui/${banner}`)
    if (tip !== undefined) ui['topView/tipsLabel'].setString(typeof tip === 'number' ? text(tip) : tip)
    ui['topView/motto'].setVisible(tip === '' || hidesRound === true)
    if (moneys) this.addMoney(ui['topView/moneyLayer1'], PayType.Gold, moneys === 'gold' ? undefined : this.clickGold)
    if (moneys === 'gold and copper') this.addMoney(ui['topView/moneyLayer2'], PayType.Copper)
    else ui['topView/moneyLayer1'].setPosition(ui['topView/moneyLayer2'].getPosition().x)
    if (link) this.showLink(...link)
    ui['topView/tipBtn'].setVisible(rules !== undefined)
    ui['topView/tipBtn'].addTouchCallBack(this.tipBtnHandler, this)
    if (!host) this.growList(this.tabRowHeight)
  }

  /** `inReview` is called by the add button instead of its usual action during an app-store review. */
  private addMoney(place: TUINode, payType: number, inReview = () => {}): void {
    addMoneyBar(place, payType, () => inReview.call(this)).setNormalCallBack()
  }

  private showLink(textId: number, panelId: number): void {
    const { ui } = this
    ui['topView/link'].show()
    ui['topView/link'].addTouchCallBack(() => this.showPanel(panelId))
    ui['topView/link/goLabel'].setStringById(textId)
    ui['topView/link/QWJDCWZXHX'].setSize(ui['topView/link/goLabel'].getTextWidth())
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActive_GiftInfo, this.updateView)
    this.listen(dataHub.adInfo, EventType.AdInfo_Update, this.updateView)
  }

  protected drawList({ type, value }: ActivityRecord): boolean {
    this.ui.listView.setRows(sortedPacks(configHub.weekActivityGiftTemplateList.getList(type, value)), WeekGiftItemView)
    return true
  }

  override timeEndCb(): void {
    managerHub.uiManager.closePanel(this.member.host ?? this.getPanelId())
  }

  private clickGold(): void {
    this.showPanel(PanelId.goldShopPanel)
  }

  private tipBtnHandler(): void {
    const { rules } = this.member
    if (rules) this.showPanel(PanelId.playerRullerPanel, { desc: text(rules) })
  }
}

export class WeekWishGiftPanel extends WeekBlindBoxGiftPanel {}
export class WeekInteractGiftPanel extends WeekBlindBoxGiftPanel {}
export class StarPatternGiftPanel extends WeekBlindBoxGiftPanel {}
export class ShenqiGiftPanel extends WeekBlindBoxGiftPanel {}
export class MountsActGiftPanel extends WeekBlindBoxGiftPanel {}
export class WingActGiftPanel extends MountsActGiftPanel {}
export class ElfActGiftPanel extends MountsActGiftPanel {}

export class WeekSpecialSellPanel extends WeekBlindBoxGiftPanel {
  /** Opening the page puts out the sale's red dot for today. */
  protected override initView(): void {
    super.initView()
    configHub.alertType.saveAlert(configHub.alertType.SpecialShop_Red)
    dataHub.activityInfo.event(EventType.WeekActive_GiftInfo, true)
  }
}

/** Gift packs of a war event. One of them is earned by watching an ad. */
class WarGiftPanel extends WeekBlindBoxGiftPanel {
  protected override initView(): void {
    super.initView()
    managerHub.adMessageSender.sendAdInfo(ActivityTempType.getAdId(this._activeType))
  }
}

export class ZhengBaActivityGiftPanel extends WarGiftPanel {
  override timeEndCb(): void {
    dataHub.islandwarInfo.checkShowActivityGiftRed()
    super.timeEndCb()
  }
}

export class FarmActivityGiftPanel extends WarGiftPanel {
  override timeEndCb(): void {
    dataHub.farmInfo.updateActivityReddot()
    super.timeEndCb()
  }
}
