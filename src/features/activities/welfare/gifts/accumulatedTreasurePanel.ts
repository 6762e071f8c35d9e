/*
 * Shows how many points coins the player holds and how long the activity still runs, with one
 * button to the points shop and one to a recharge page. Each money update runs `resetView`, which
 * reads the balance again and restarts the countdown from the time left. Both buttons go through
 * `leaveFor`, so this panel closes whenever it opens another.
 */
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../../activitiesText.table'
import { ActivityTypeId as A } from '../../week/activityTypeId.table'

type View = typeof import('./accumulatedTreasurePanel.view').default

/** Explains the points coins and links to where they are earned and spent. */
export class AccumulatedTreasurePanel extends BasePanel<View> {
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    dataHub.activityInfo.setAccumulatedTreasureRed()
    this.initFrame('shade', 'closeBtn')
    ui.tipsLabel.setStringById(ActivitiesText.treasureRules)
    // The check comes first: while the shop is not open, a tap neither shows it nor closes this
    // panel.
    ui.treasuryBtn.addTouchCallBack(() => isSystemOpen(P.pointsShopPanel) && this.leaveFor(P.pointsShopPanel))
    // The state is read at the tap, so a purchase made since setup counts. 0 leads to the first
    // recharge, other values to the supreme privileges.
    ui.goBtn.addTouchCallBack(() =>
      this.leaveFor(dataHub.chaozhiGiftInfo.firstRechargeBuyState === 0 ? P.firstRechargePanel : P.supremePrivilegePanel),
    )
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits)
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo.moneyInfo, EventType.Player_Money_Update, this.resetView)
  }

  override resetView(): void {
    this.ui.countLabel.setStringById(
      ActivitiesText.ownTreasureCoins,
      dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.PointsCoin),
    )
    this.countDown.start(dataHub.activityInfo.getLeftTime(A.Type_AccumulatedTreasure), null, this.closePanel, null, this)
  }

  private leaveFor(panelId: number): void {
    this.showPanel(panelId)
    this.closePanel()
  }
}
