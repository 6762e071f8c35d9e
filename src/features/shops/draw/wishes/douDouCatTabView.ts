import { EventType } from '#config/eventType.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { addMoneyBar } from '#features/activities/pages/decorations'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { SettingType } from '#features/profile/settings/settingType'
import { configHub, dataHub, managerHub } from '#hubs'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { SkipBox } from '#ui/widgets/skipBox'
import { ShopsText } from '../../shopsText.table'
import {
  batchCount,
  COST_COLOR,
  DrawShow,
  drawButtonPair,
  PrizeItem,
  SHORT_COLOR,
  settingChoice,
  TICKET_DOT,
} from '../drawWidgets'

type View = typeof import('./douDouCatTabView.view').default

const WAND = ItemId.DOU_CAT_BANG
const FULL_BATCH = 50
const CELLS = [0, 1, 2, 3, 4, 5, 6, 7] as const
const CAT = { figureId: 6023, x: 213, y: 241, rest: 'idle', ms: 3500 }

const wands = () => dataHub.itemInfoList.getItemCount(WAND)

class DouDouCatItem extends PrizeItem {
  static override readonly prefab = 'resources/ui/douDouCatTabView/douDouCatTabView_item.lh'
}

/** The cat brings one of eight prizes for each wand. The prizes arrive with the bag's messages. */
export class DouDouCatTabView extends BasePanel<View> {
  override __isZButtom = true
  private drawShow!: DrawShow
  private skipBox!: SkipBox
  private countDown!: CountDownUtil
  private pairButtons!: (isSame: boolean) => void

  override initUI(): void {
    const { ui } = this
    ui.panelBg.setTouchEnable(true)
    this.drawShow = new DrawShow(ui.aniPos, CAT)
    this.skipBox = new SkipBox(ui.skipBtn, settingChoice(SettingType.Type_DouMaoSkipAnim), () => this.drawShow.isPlaying)
    this.countDown = countDownOn(ui['poster/timeLabel'], TimeFormat.twoUnits)
    addMoneyBar(ui.wandMoney, WAND, () => this.onAddBtnClick())
    new MoneyItem(ui.goldMoney).setInfo(PayType.Gold)
    ui.ruleBtn.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(ShopsText.toyCatRules) }))
    this.pairButtons = drawButtonPair(ui.oneBtn, ui.manyBtn)
    ui.oneBtn.addTouchCallBack(() => this.draw(1))
    ui.manyBtn.addTouchCallBack(() => this.draw(batchCount(wands())))
    this.updateButtons()
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateButtons)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    const { findTemplateList: finds } = configHub
    const activity = dataHub.activityInfo.getActivityInfoByType(A.Type_DouDouCat)
    const find = activity && finds.getTemp(finds.Type_DouDouCat, activity.value)
    const prizes = find?.getShowAward(A.Type_DouDouCat, dataHub.selfPlayerInfo.createRoleDay ?? 1) ?? []
    for (const i of CELLS) showLines(this.ui[`prizes/item${i}`], [prizes[i] ?? null], DouDouCatItem, 130)
    if (activity) this.countDown.start(activity.endTime - now(), null, this.timeEndCb, null, this)
    else this.ui['poster/timeLabel'].setStringById(SharedText.ended)
  }

  private timeEndCb(): void {
    this.ui['poster/timeLabel'].setStringById(SharedText.ended)
    managerHub.uiManager.closePanel(PanelId.limitTimeBasePanel)
  }

  private updateButtons(): void {
    const { ui } = this
    const owned = wands()
    this.pairButtons(owned === 1)
    ui.oneBtn.setReddot(owned >= 1, ...TICKET_DOT)
    ui.manyBtn.setReddot(owned >= FULL_BATCH, ...TICKET_DOT)
    ui.manyBtn.setString(text(ShopsText.playTimes, batchCount(owned)))
    ui['manyBtn/costLabel'].setString(batchCount(owned))
    for (const label of [ui['oneBtn/costLabel'], ui['manyBtn/costLabel']]) label.setColor(owned > 0 ? COST_COLOR : SHORT_COLOR)
  }

  private draw(count: number): void {
    if (this.drawShow.isPlaying || !dataHub.itemInfoList.isItemEnough(WAND, count, true)) return
    const send = () => managerHub.wishBoxMessageSender.sendDouCat(count)
    if (this.skipBox.skips) send()
    else this.drawShow.play('show_01', send)
  }

  private onAddBtnClick(): void {
    if (dataHub.activityInfo.getSysOpen(A.Week_InteractGift)) this.showPanel(PanelId.weekBasePanel)
  }
}
