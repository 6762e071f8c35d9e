import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { priceText } from '#features/payments/pack/packProduct'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { showMoney } from '#ui/widgets/moneyCounter'
import { passAt } from '../week/activityPages'
import { ActivityTypeId as A, type Pass } from '../week/activityTypeId.table'
import { offerLevels } from './levelPurchase'
import { passProduct } from './passRules'
import { drawLevel, drawPassButton, PassTrack, ProgressRewardsItem, showsExp } from './passTrack'
import { activityOf } from './progressAwardInfo'
import { getRewardList, previewLists } from './rewardList'

type View = typeof import('./progressRewardsPanel.view').default

const SHEET = 'resources/ui/progressRewardsPanel/progressRewardsPanel/'

/** The page of all passes without a page of their own; the rows of the activities hold the differences. */
export class ProgressRewardsPanel extends BasePanel<View> {
  private track!: PassTrack
  private countDown!: CountDownUtil
  private isEnded = true

  private get page(): Pass {
    return passAt(this.getPanelId())!
  }

  private get type(): number {
    return this.page.type
  }

  override initUI(): void {
    const { ui, page } = this
    const isAlone = this.getPanelId() === P.riskHandbookPassPanel
    this.__isZButtom = !isAlone
    this.track = new PassTrack(ui.itemList, ProgressRewardsItem)
    this.countDown = countDownOn(ui['time/timeLabel'], TimeFormat.twoUnits)
    this.initFrame('bg', 'floor/closeBtn')
    ui.floor.setVisible(isAlone)
    ui.buyBtn.addTouchCallBack(this.buyBtnClick, this)
    ui.previewBtn.addTouchCallBack(this.previewBtnClick, this)
    ui.tipsBtn.addTouchCallBack(this.tipsBtnClick, this)
    ui.qianWangBtn.addTouchCallBack(this.qianWangBtnClick, this)
    ui['progress/jia'].addTouchCallBack(this.jiaBtnClick, this)
    ui.buyBtn.setString(text(SharedText.buy))
    ui.previewBtn.hide()
    ui.qianWangBtn.setVisible(page.go !== undefined)
    if (page.go === undefined) ui.buyBtn.setPosition((ui.bg.getSize().x - ui.buyBtn.getSize().x) / 2)
    this.initHead()
  }

  private initHead(): void {
    const { ui } = this
    const { banner, ground, titles, desc, floorText, icon, levelName } = this.page
    ui.banner.loadOutPic(`resources/ui/${banner}`)
    ui.bg.setSkin(`${SHEET}ground_${ground}.png`)
    for (const i of [1, 2, 3] as const) ui[`titles/title${i}`].setStringById(titles[i - 1])
    if (desc) ui[floorText ? 'expLayer/descLabel' : 'descLabel'].setStringById(desc)
    ui.expLayer.setVisible(showsExp(this.type))
    ui.progress.setVisible(!showsExp(this.type))
    if (typeof icon === 'number') ui['progress/icon'].loadSheetPic(UIConst.MoneyIconSheet, String(icon))
    else if (icon) ui['progress/icon'].setSkin(`${SHEET}${icon}.png`)
    ui['progress/jia'].setVisible(levelName !== undefined)
    if (levelName === undefined) return
    showMoney(ui.copperPos, PayType.Copper)
    showMoney(ui.goldPos, PayType.Gold)
  }

  override initEvent(): void {
    this.listen(dataHub.progressAwardInfo, EventType.ProgressAward_Info, this.updateItemState)
    this.listen(dataHub.activityInfo, EventType.WeekActivity_OpenInfo, this.updateCountDown)
  }

  override resetView(): void {
    this.initList()
    this.updateBarProgress()
    this.updateCountDown()
    managerHub.progressAwardMessageSender.sendOpenPanel(this.type)
  }

  private initList(): void {
    const variant = dataHub.progressAwardInfo.getActValue(this.type)
    if (variant === undefined) console.log('宝典活动未开启', this.type)
    else this.track.build(this.type, variant)
  }

  private updateItemState({ actType }: { actType: number }): void {
    if (actType !== this.type) return
    if (dataHub.progressAwardInfo.getActValue(actType) !== this.track.variant) this.initList()
    // A claim may finish these passes, and a purchase ends the time limit of the awakening.
    if (showsExp(actType)) this.updateCountDown()
    this.track.update()
    this.updateBarProgress()
    this.updateBtn()
  }

  private updateBarProgress(): void {
    const { ui, type } = this
    const { floorText } = this.page
    const exp = dataHub.progressAwardInfo.getExp(type)
    if (showsExp(type)) ui['expLayer/expLabel'].setString(floorText ? text(floorText, exp) : `总等级：${exp}级`)
    else drawLevel(ui, type, this.track.variant)
  }

  private updateBtn(): void {
    const { ui, type } = this
    drawPassButton(
      ui.buyBtn,
      type,
      () => priceText(passProduct(type)),
      this.page.floorText ? SharedText.claimAll : SharedText.boxClaimed,
    )
    ui.previewBtn.setVisible(dataHub.progressAwardInfo.isBuyAward(type))
  }

  private updateCountDown(): void {
    const { type } = this
    const { progressAwardInfo: passes } = dataHub
    const isTimeless = this.page.floorText !== undefined || (type === A.ProgressAward_Awakening && passes.isBuyAward(type))
    this.isEnded = !passes.isOpen(type)
    this.ui.time.setVisible(!isTimeless)
    this.countDown.hide()
    if (isTimeless) return
    if (type === A.ProgressAward_islandwarBaoDian) dataHub.islandwarInfo.checkShowActivityGiftRed()
    if (type === A.ProgressAward_ZhuangYuan) dataHub.farmInfo.updateActivityReddot()
    const endTime = this.isEnded ? 0 : (activityOf(type)?.endTime ?? 0)
    this.countDown.start(endTime - now(), null, this.onTickEnd, null, this)
  }

  private onTickEnd(): void {
    this.ui['time/timeLabel'].setStringById(SharedText.ended)
    this.isEnded = true
  }

  /** Whether the pass is over; if so, the player is told. */
  private refusesAsEnded(): boolean {
    if (this.isEnded) managerHub.tipsManager.showFloatDesc(SharedText.ended)
    return this.isEnded
  }

  private buyBtnClick(): void {
    const { type } = this
    if (type !== A.ProgressAward_Awakening && this.refusesAsEnded()) return
    if (!dataHub.progressAwardInfo.isBuyAward(type)) this.showPanel(P.progressRewardsBuyPanel, type)
    else if (getRewardList(type, activityOf(type)?.value)[0].length > 0) managerHub.progressAwardMessageSender.sendGetReward(type)
  }

  private previewBtnClick(): void {
    this.showPanel(P.progressRewardsPeviewPanel, previewLists(this.type))
  }

  private tipsBtnClick(): void {
    const [desc, title] = this.page.rules
    this.showPanel(P.playerRullerPanel, { desc: text(desc), title: title ? text(title) : undefined })
  }

  private qianWangBtnClick(): void {
    managerHub.uiManager.showPanel(this.page.go!)
  }

  private jiaBtnClick(): void {
    const { variant } = this.track
    if (!this.refusesAsEnded() && variant !== undefined)
      offerLevels(this.type, variant, this.page.levelName!, () => this.buyProgress())
  }

  private buyProgress(): void {
    if (!this.refusesAsEnded()) managerHub.progressAwardMessageSender.sendBuyProgress(this.type)
  }
}
