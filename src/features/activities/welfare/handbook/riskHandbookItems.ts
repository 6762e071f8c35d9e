/*
 * Draws the tabs and task rows of the handbook. A tab is given all it shows as data, while a row
 * is given only a task id and looks up the template and the record itself. Rows listen for changes
 * of single tasks, so a task can be redrawn without setting the whole list again.
 */
import { EventType } from '#config/eventType.table'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { runTaskButton } from '#features/profile/mission/taskButton'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { TAB_COLORS } from '#ui/tabs/hostTabs'
import { ActivityRow } from '../../pages/activityRow'

type View = typeof import('./riskHandbookPanel.view').default

export const FIRST_TAB = 0

/**
 * Null means that no record is held for the task; the code here and in the panel then treats it as
 * not claimable.
 */
export const handbookTask = (taskId: number): MissionItemInfo | null =>
  dataHub.missionInfoList.getItemInfoByTypeId(TaskType.RiskHandbook_Type, taskId)

export interface HandbookTab {
  /** The day of the activity, or `FIRST_TAB`. */
  day: number
  isLocked: boolean
  isSelected: boolean
  /**
   * Stays false on a locked day, even if a task of that day could be claimed.
   */
  hasDot: boolean
}

export class RiskHandbookTabItem extends rowsIn<View>('riskHandbookPanel').tabItem<HandbookTab> {
  override resetView(): void {
    const { ui } = this
    const { day, isLocked, isSelected, hasDot } = this.data
    ui.label.setString(day === FIRST_TAB ? '冒险之路' : `第${day}天`)
    ui.label.setColor(TAB_COLORS[isSelected ? 0 : 1])
    ui.selected.setVisible(isSelected)
    ui.lock.setVisible(isLocked)
    this.setReddot(hasDot)
  }
}

/**
 * This tab stands outside the scrolling list and is wider than the others, so it needs its own
 * prefab; it behaves as they do.
 */
export class FirstTabItem extends RiskHandbookTabItem {
  static override readonly prefab = 'resources/ui/riskHandbookPanel/riskHandbookPanel_firstTab.lh'
}

/** The row of a task. Its record is looked up at each drawing, since it may arrive later than the task's id. */
export class RiskHandbookItem extends ActivityRow<number> {
  static override readonly prefab = 'resources/ui/riskHandbookPanel/riskHandbookPanel_item.lh'

  override initUI(): void {
    super.initUI()
    this.ui.titleLabel.setRich(true)
    // Every row hears the updates of all tasks, so other ids are dropped. The awards depend on the
    // template alone and are not drawn again.
    this.listen(dataHub.missionInfoList, EventType.Mission_ItemInfo_Update, id => id === this.data && this.drawTask())
  }

  override resetView(): void {
    const template = configHub.taskTemplateList.getInfo(this.data)
    // These come from the configuration, so they can be shown before the record is there.
    if (template) this.drawAwards(template.contentStr, template.awardList)
    this.drawTask()
  }

  private drawTask(): void {
    const task = handbookTask(this.data)
    this.drawTaskState(task?.getState() ?? TaskState.inProgress)
    // The state has been drawn as in progress by now; the button and the lock need the record and
    // are left as they are.
    if (!task?.template) return
    this.ui.btn.setVisible(task.isOpen())
    this.ui.lock.setVisible(!task.isOpen())
    // An open task shows its count against the need, a closed one the gate that opens it.
    if (task.isOpen()) this.drawCappedProgress(task.count, task.template.needCount)
    else this.drawGateLock(task.template.need_gate)
  }

  btnClickHandler(): void {
    const task = handbookTask(this.data)
    if (task) runTaskButton(task)
  }
}
