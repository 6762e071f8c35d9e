import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { drawTaskButton, runTaskButton } from '#features/profile/mission/taskButton'
import { TaskType } from '#features/profile/mission/taskType.table'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import { BasePanel } from '#ui/panels/basePanel'
import { LaddersText } from '../../laddersText.table'

type View = typeof import('./farmAchievePanel.view').default

const TYPE = TaskType.Farm_Type

class FarmAchieveItemView extends rowsIn<View>('farmAchievePanel').itemView<MissionItemInfo> {
  override initUI(): void {
    const { ui, data: task } = this
    if (!task.template) return
    const { contentStr, needCount, awardList } = task.template
    const state = task.getState()
    const isDone = state === TaskState.claimable || state === TaskState.claimed
    ui.titleLabel.setString(contentStr)
    ui.listView.setItems(awardList)
    ui.progressBar.setBarLabel(ui.progressLabel)
    ui.progressBar.setPercentNum(Math.min(task.count, needCount), needCount, true)
    drawTaskButton(ui.btn, state)
    if (!isDone) ui.btn.setString(text(LaddersText.achievementNotReached))
    drawRowCard(ui, state === TaskState.claimable, state === TaskState.claimed)
    ui.btn.addTouchCallBack(() => (isDone ? runTaskButton(task) : managerHub.tipsManager.showFloatDesc(SharedText.notReached)))
  }
}

/** The tasks of the farm war. */
export class FarmAchievePanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg1', 'closeBtn')
  }

  override initEvent(): void {
    // Tasks of other types progress all the time.
    this.listen(dataHub.missionInfoList, EventType.Mission_Info_Update, type => type === TYPE && this.resetView())
  }

  override resetView(): void {
    this.ui.listView.setRows(dataHub.missionInfoList.getInfoListByType(TYPE), FarmAchieveItemView)
  }
}
