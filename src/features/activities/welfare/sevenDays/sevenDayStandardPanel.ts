import { EventType } from '#config/eventType.table'
import { now } from '#core/time/systemDateInfo'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../../activitiesText.table'
import { ActivityRow } from '../../pages/activityRow'

type View = typeof import('./sevenDayStandardPanel.view').default

class SevenDayStandardListItem extends ActivityRow<MissionItemInfo> {
  static override readonly prefab = 'resources/ui/sevenDayStandardPanel/sevenDayStandardPanel_ListItem.lh'

  override resetView(): void {
    const { template, count, taskId } = this.data
    this.drawTaskState(this.data.getState())
    if (!template) return
    const awards = configHub.taskTemplateList.getAwardListByOpenDay(taskId, dataHub.wonderActivityInfo.sevenDayStandardOpenDay)
    this.ui.titleLabel.setRich(true)
    this.drawAwards(`◆${template.contentStr}`, awards)
    if (this.data.isOpen()) this.drawCappedProgress(count, template.needCount)
    else this.drawGateLock(template.need_gate)
  }

  btnClickHandler(): void {
    const { template, taskId } = this.data
    const state = this.data.getState()
    if (state === TaskState.inProgress) managerHub.triggerManager.doHandler(configHub.taskTemplateList.getDeployEvent(taskId))
    else if (state === TaskState.claimable && template) managerHub.missionMessageSender.sendMissionSubmit(template.type, taskId)
  }
}

/** The tasks of an account's first week. */
export class SevenDayStandardPanel extends BasePanel<View> {
  override __isZButtom = true
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    ui.descLabel.setFontSize(20)
    ui.descLabel.setStringById(ActivitiesText.sevenDaysHint)
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits)
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.SevenDayStandard_Info, this.updateTime)
    this.listen(dataHub.missionInfoList, EventType.Mission_Info_Update, this.updateList)
  }

  override resetView(): void {
    this.setZButtom()
    this.updateList()
    this.updateTime()
  }

  override onDormancy(): void {
    this.ui.listView.removeAllItems()
    super.onDormancy()
  }

  private updateTime(): void {
    this.countDown.start(dataHub.wonderActivityInfo.sevenDayStandardEndTime - now(), null, this.closePanel, null, this)
  }

  /** The list keeps its scroll position, since tasks also progress while the player scrolls. */
  private updateList(): void {
    const tasks = dataHub.missionInfoList.getInfoListByType(TaskType.SevenDay_Standard_Type)
    this.ui.listView.setRows(tasks, SevenDayStandardListItem, { scrollTo: 'same' })
  }
}
