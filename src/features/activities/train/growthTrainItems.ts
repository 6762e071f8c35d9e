import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { runActivityTask } from '#features/profile/mission/taskButton'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { ActivityRow, PackRow } from '../pages/activityRow'

type View = typeof import('./growthTrainPanel.view').default

const ROW = 'resources/ui/growthTrainPanel/growthTrainPanel_item.lh'

const taskOf = (id: number) => dataHub.missionInfoList.getItemInfoByTypeId(TaskType.GrowthTrain_Type, id)

/** Claimable tasks first; those without a record go by their ids. */
export function byTaskState(idA: number, idB: number): number {
  const [a, b] = [taskOf(idA), taskOf(idB)]
  if (!a || !b) return idA - idB
  return a.getState() - b.getState() || (a.template?.sortIndex ?? 0) - (b.template?.sortIndex ?? 0) || idA - idB
}

/** A task, by its id. */
export class GrowthTrainItem extends ActivityRow<number> {
  static override readonly prefab = ROW

  override resetView(): void {
    const template = configHub.taskTemplateList.getInfo(this.data)
    const task = taskOf(this.data)
    const state = task?.getState()
    this.drawButton(state === TaskState.claimable ? 'claim' : state === TaskState.claimed ? 'done' : 'buy', text(SharedText.go))
    if (!template) return
    this.ui.titleLabel.setRich(true)
    this.drawAwards(template.contentStr, template.awardList)
    if (template.needCount > 0) this.drawCappedProgress(task?.count ?? 0, template.needCount)
  }

  btnClickHandler(): void {
    const task = taskOf(this.data)
    if (task) runActivityTask(task)
  }
}

export class GrowthTrainGiftItem extends PackRow {
  static override readonly prefab = ROW
}

/** A tab of the chosen day; its record is its label. */
export class GrowthTrainTabItem extends rowsIn<View>('growthTrainPanel').tabItem<string> {
  override resetView(): void {
    const { ui } = this
    const { growthTrainInfo: train } = dataHub
    const tab = this.index + 1
    ui.label.setString(this.data)
    ui.selected.setVisible(tab === train.cruTab)
    ui.gou.setVisible(train.getTabGouState(tab))
    ui.dot.setVisible(train.getTabRed(tab))
  }
}
