import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { ActivitiesText } from '../../activitiesText.table'
import { ActivityRow } from '../../pages/activityRow'
import { claimedDays, isDayClaimed, type RechargeDays, rechargePageFor } from './rechargeDayRules'

type View = typeof import('./cumulativeRechargeGiftPanel.view').default

const CAPTIONS = {
  [TaskState.claimed]: SharedText.rechargeClaimed,
  [TaskState.claimable]: SharedText.claimRecharge,
  [TaskState.inProgress]: SharedText.goRecharge,
}

/** The gift for a number of recharge days. */
export abstract class RechargeDayRow<Row extends { awardList: ItemInfo[] }> extends ActivityRow<{
  row: Row
  record: RechargeDays
}> {
  static override readonly prefab = 'resources/ui/cumulativeRechargeGiftPanel/cumulativeRechargeGiftPanel_listItem.lh'

  protected abstract get day(): number
  protected abstract claim(): void

  private get state(): keyof typeof CAPTIONS {
    const { record } = this.data
    if (isDayClaimed(record, this.day)) return TaskState.claimed
    return this.day <= record.dayConut ? TaskState.claimable : TaskState.inProgress
  }

  override resetView(): void {
    const { state, day, data } = this
    this.drawAwards(text(ActivitiesText.rechargeDays, day), data.row.awardList)
    this.drawCappedProgress(data.record.dayConut, day)
    this.drawTaskState(state)
    this.ui.btn.setString(text(CAPTIONS[state]))
  }

  btnClickHandler(): void {
    if (this.state === TaskState.claimable) this.claim()
    else if (this.state === TaskState.inProgress) managerHub.uiManager.showPanel(rechargePageFor('dayGift'))
  }
}

/** A big prize and a bar above a list of gifts, one for each day with a recharge. */
export abstract class RechargeDaysPanel extends BasePanel<View> {
  override __isZButtom = true
  /** Gift days at the last refresh. */
  private dayCount = 0

  protected abstract get record(): RechargeDays | undefined
  /** Draws list and prize, if there is a record. */
  protected abstract drawDays(): void

  override initUI(): void {
    this.ui.descLabel.setStringById(ActivitiesText.dailyRechargeHint)
  }

  override renew(): void {
    if (this.isFinished) this.closePanel()
    else super.renew()
  }

  override resetView(): void {
    this.setZButtom()
    this.updateView()
  }

  override onDormancy(): void {
    this.clear()
    super.onDormancy()
  }

  updateView(): void {
    if (!this.record) this.clear()
    this.drawDays()
  }

  private clear(): void {
    this.ui.listView.removeAllItems()
    this.ui.prize.hide()
    showItem(this.ui['prize/gridPos'], null)
  }

  /** Shows the prize of day `goal`. The label counts towards that day; the bar always spans all days. */
  protected drawPrize(record: RechargeDays, rows: readonly { awardList: ItemInfo[] }[], goal: number): void {
    const { ui } = this
    const claimed = claimedDays(record)
    const prize = rows[goal - 1]?.awardList[0] ?? null
    this.dayCount = rows.length
    ui.prize.show()
    ui['prize/bar'].setPercentNum(claimed, rows.length)
    ui['prize/barLabel'].setStringById(ActivitiesText.daysProgress, claimed, goal)
    ui['prize/bigDayLabel'].setString(goal)
    ui['prize/nameLabel'].setString(prize?.template?.name ?? '')
    showItem(ui['prize/gridPos'], prize)
  }

  /** A finished page stays until the day after its last one. */
  private get isFinished(): boolean {
    const { record, dayCount } = this
    return !!record && claimedDays(record) === dayCount && (dataHub.selfPlayerInfo.createRoleDay ?? 0) > dayCount
  }
}
