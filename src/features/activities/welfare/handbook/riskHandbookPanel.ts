/*
 * Shows a first tab and seven day tabs, the tasks of the selected one and a level bar. The
 * unlocked days are worked out once, when the panel is built; later events redraw from the hubs. A
 * new task list or another tab runs `resetView`, which sets the rows again, while changed task
 * states or pass awards run `updateRed`, which renews only the dots, the one-key button and the
 * tabs. The level is requested at the end of `initUI` and drawn when its event comes.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../../activitiesText.table'
import { playFigure } from '../../pages/decorations'
import { offerLevels } from '../../pass/levelPurchase'
import { drawLevel } from '../../pass/passTrack'
import { ActivityTypeId } from '../../week/activityTypeId.table'
import {
  FIRST_TAB,
  FirstTabItem,
  type HandbookTab,
  handbookTask,
  RiskHandbookItem,
  RiskHandbookTabItem,
} from './riskHandbookItems'

type View = typeof import('./riskHandbookPanel.view').default

const HANDBOOK = ActivityTypeId.ProgressAward_MaoXian
const DAYS = [1, 2, 3, 4, 5, 6, 7]
const BOOK_FIGURE = 510007
/** The one-key button shows when at least this many tasks can be claimed. */
const ONE_KEY_FROM = 2

const taskIdsOf = (tab: number) => dataHub.wonderActivityInfo.getRiskHbTaskIdByTabIndex(tab)
/**
 * A task whose record has not arrived is not counted, so the number can grow while the ids stay
 * the same.
 */
const claimableIn = (tab: number) => taskIdsOf(tab).filter(id => handbookTask(id)?.getState() === TaskState.claimable).length

/**
 * Counts back from the end: with an `endValue` of 7 and 5 days left, 2 days are unlocked. The
 * result is 0 when the activity or its opening row is not found, which leaves only the first tab
 * open.
 */
function unlockedDays(): number {
  const { activityInfo } = dataHub
  const activity = activityInfo.getActivityInfoByType(HANDBOOK)
  const opening = activity && configHub.weekActivityOpenTemplateList.getTempInfo(HANDBOOK, activity.value)
  return opening ? opening.endValue - activityInfo.getDaysLeft(HANDBOOK) : 0
}

/** Tasks that unlock day by day, below the level of the pass that they raise. It closes at midnight, when the locks change. */
export class RiskHandbookPanel extends BasePanel<View> {
  override __isZButtom = true
  /**
   * Undefined if the activity is not known when the panel is built; the level request and the
   * purchase of levels are then skipped.
   */
  private readonly variant = dataHub.activityInfo.getActivityInfoByType(HANDBOOK)?.value
  /**
   * More days left than `endValue` would give a number below 0 and lock the first tab too, so 0 is
   * the least.
   */
  private readonly unlocked = Math.max(unlockedDays(), FIRST_TAB)
  /**
   * Must stand below `unlocked`, since fields are set in order. With 3 days unlocked and awards
   * waiting on tabs 2 and 4, tab 2 is chosen; with none waiting, the first tab.
   */
  private selected = [FIRST_TAB, ...DAYS].find(tab => tab <= this.unlocked && claimableIn(tab) > 0) ?? FIRST_TAB
  private firstTab!: FirstTabItem
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    // An empty bar, 0 of 1, stands here until `updateBar` draws the level.
    ui['progress/bar'].setPercentNum(0, 1)
    playFigure(ui.bookBtn, BOOK_FIGURE, 'idle', { x: 62, y: 54 })
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits)
    ui.tipsBtn.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(ActivitiesText.handbookRules) }))
    ui.addBtn.addTouchCallBack(this.addBtnClick, this)
    ui.bookBtn.addTouchCallBack(
      () => dataHub.progressAwardInfo.isOpen(HANDBOOK, true) && this.showPanel(PanelId.riskHandbookPassPanel),
    )
    // The tab is read at the tap, so the request covers the one selected then.
    ui.oneKeyBtn.addTouchCallBack(() =>
      managerHub.missionMessageSender.sendOneKeyAwards(TaskType.RiskHandbook_Type, [this.selected]),
    )
    this.createTabs()
    if (this.variant !== undefined) managerHub.progressAwardMessageSender.sendOpenPanel(HANDBOOK)
  }

  private createTabs(): void {
    // The day is taken from the tab's data at the tap, so the handler stays right after `drawTabs`
    // replaces that data.
    const setup = (tab: RiskHandbookTabItem) => tab.addTouchCallBack(() => this.selectTab(tab.data.day))
    this.firstTab = new FirstTabItem(this.tabOf(FIRST_TAB))
    setup(this.firstTab)
    this.ui.firstTabPos.addNode(this.firstTab)
    const tabs = DAYS.map(day => this.tabOf(day))
    // The list leaves out the first tab, so day 3 is at index 2; the first tab would give −1,
    // which is raised to 0.
    const scrollTo = Math.max(this.selected - 1, 0)
    this.ui.tabList.setRows(tabs, RiskHandbookTabItem, { setup, scrollTo, done: () => this.drawTabs() })
  }

  override initEvent(): void {
    this.listen(dataHub.progressAwardInfo, E.ProgressAward_Info, this.updateBar)
    this.listen(dataHub.progressAwardInfo, E.ProgressAward_Red, this.updateRed)
    this.listen(dataHub.wonderActivityInfo, E.RiskHandbook_Task_Update, this.resetView)
    this.listen(dataHub.missionInfoList, E.Mission_Info_Update, this.updateRed)
    this.listen(managerHub.gameDispatcher, E.Across_Date_Update, this.closePanel)
  }

  override resetView(): void {
    // Spreading the ids gives the list an array of its own instead of the hub's.
    this.ui.listView.setRows([...taskIdsOf(this.selected)], RiskHandbookItem)
    this.updateRed()
    this.countDown.start(dataHub.activityInfo.getLeftTime(HANDBOOK), null, this.closePanel, null, this)
  }

  private updateRed(): void {
    this.ui.bookBtn.setReddot(dataHub.progressAwardInfo.canGetReward(HANDBOOK))
    this.ui.oneKeyBtn.setVisible(claimableIn(this.selected) >= ONE_KEY_FROM)
    this.drawTabs()
  }

  private tabOf(day: number): HandbookTab {
    const isLocked = day > this.unlocked
    return { day, isLocked, isSelected: day === this.selected, hasDot: !isLocked && claimableIn(day) > 0 }
  }

  private drawTabs(): void {
    // Each tab keeps its day and has the rest worked out anew, so the order of the items does not
    // matter.
    for (const tab of [this.firstTab, ...(this.ui.tabList.getItems() as RiskHandbookTabItem[])])
      tab.setData(this.tabOf(tab.data.day))
  }

  private updateBar(): void {
    this.updateRed()
    drawLevel(this.ui, HANDBOOK, this.variant)
  }

  private addBtnClick(): void {
    const buy = () => managerHub.progressAwardMessageSender.sendBuyProgress(HANDBOOK)
    if (this.variant !== undefined) offerLevels(HANDBOOK, this.variant, ActivitiesText.handbook, buy)
  }

  private selectTab(day: number): void {
    // A locked day brings only a tip, and a tap on the selected tab does nothing. Otherwise
    // `selected` must be set before `resetView`, which reads it for the rows, the button and the
    // tabs.
    if (day > this.unlocked) managerHub.tipsManager.showFloatTip(`创号第${day}天开启`)
    else if (day !== this.selected) {
      this.selected = day
      this.resetView()
    }
  }
}
