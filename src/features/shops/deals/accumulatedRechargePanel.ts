import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { ActivityTargetRecord } from '#features/activities/week/activityRecords'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import type { WeekActivityTargetTemplateInfo as Goal } from '#features/activities/week/weekActivityTargetTemplateList'
import { drawPackRow, type PackButton } from '#features/payments/pack/packRow'
import { PackState } from '#features/payments/pack/packState'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ShopsText } from '../shopsText.table'
import { dailyDeals, dealState } from './dailyDeals'

type View = typeof import('./accumulatedRechargePanel.view').default

const TYPE = ActivityTypeId.CumulativeRecharge_Gift
const ALL_GOALS = 0
const BUTTON_TEXTS = { buy: SharedText.goRecharge, claim: SharedText.claim, done: SharedText.claimed } as const

/** The page where the player is sent to recharge: the best offer that is still available. */
function placeToRecharge(): number {
  if (dataHub.chaozhiGiftInfo.firstRechargeBuyState === 0) return PanelId.firstRechargePanel
  return dailyDeals().singles.some(pack => dealState(pack) <= PackState.toBuy) ? PanelId.dailyDealTabView : PanelId.goldShopPanel
}

class AccumulatedRechargeListItem extends rowsIn<View>('accumulatedRechargePanel').listItem<{
  goal: Goal
  record: ActivityTargetRecord
}> {
  override initUI(): void {
    this.ui.btn.addTouchCallBack(this.btnClickHandler, this)
  }

  override resetView(): void {
    const { ui, state } = this
    const { desc, targetValue } = this.data.goal
    ui.nameLabel.setStringById(desc, targetValue / 100)
    ui.progressLabel.setStringById(ShopsText.progress, this.progress / 100, targetValue / 100)
    ui.itemList.setItems(dataHub.activityInfo.getAwardSet(this.data.goal)?.awardList ?? [])
    drawPackRow(ui, { state, label: text(BUTTON_TEXTS[state]) })
  }

  /** Progress in hundredths of the currency unit. The goals of earlier rounds are subtracted. */
  private get progress(): number {
    const { goal, record } = this.data
    const perRound = configHub.weekActivityTargetTemplateList.getNumByRound(TYPE, goal.value, goal.round, goal.condition)
    return (record.value[goal.condition] ?? 0) - (record.round - 1) * perRound
  }

  private get state(): PackButton['state'] {
    const { goal, record } = this.data
    if (this.progress < goal.targetValue) return 'buy'
    return record.list.includes(goal.id) ? 'done' : 'claim'
  }

  private btnClickHandler(): void {
    const { state } = this
    if (state === 'claim') managerHub.activityMessageSender.requestWeekGetAward(this.data.goal.actType, ALL_GOALS)
    else if (state === 'buy') managerHub.uiManager.showPanel(placeToRecharge())
  }
}

/** Awards for the total amount of recharges, in rounds. */
export class AccumulatedRechargePanel extends BasePanel<View> {
  override __isZButtom = true
  private countDown!: CountDownUtil

  override initUI(): void {
    this.countDown = countDownOn(this.ui.timeLabel, TimeFormat.twoUnits, 0, ShopsText.amountLeft)
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActivity_TargetInfo, this.updateView)
  }

  override setParams(): void {
    super.setParams()
    this.updateView()
  }

  override onDormancy(): void {
    this.ui.itemList.removeAllItems()
    super.onDormancy()
  }

  private updateView(): void {
    const { activityInfo } = dataHub
    const activity = activityInfo.getActivityInfoByType(TYPE)
    const record = activityInfo.getTargetInfoByType(TYPE)?.[0]
    if (!activity || !record) return
    const isClaimed = (goal: Goal) => Number(record.list.includes(goal.id))
    const isReached = (goal: Goal) => Number((record.value[goal.condition] ?? 0) >= goal.targetValue)
    const rows = configHub.weekActivityTargetTemplateList
      .getList(TYPE, activity.value, record.round)
      .sort((a, b) => isClaimed(a) - isClaimed(b) || isReached(b) - isReached(a) || a.id - b.id)
      .map(goal => ({ goal, record }))
    this.ui.itemList.setRows(rows, AccumulatedRechargeListItem)
    this.ui.totalLayer.setVisible(record.round > 1)
    this.ui['totalLayer/label'].setStringById(ShopsText.rechargedSoFar, (record.value[0] ?? 0) / 100)
    this.countDown.start(activityInfo.getLeftTime(TYPE), null, this.closePanel, null, this)
  }
}
