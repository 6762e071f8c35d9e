import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { goToTask } from '#features/profile/mission/taskButton'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { dataHub, managerHub } from '#hubs'
import { ActivityListPanel } from '../pages/activityListPanel'
import { ActivityRow, ButtonText } from '../pages/activityRow'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

type View = typeof import('./starPattrenTaskPanel.view').default

const members: Readonly<Record<number, { type: number; taskType: number; banner: string; tint: string }>> = {
  [P.starPatternTaskPanel]: {
    type: A.Type_StarPatternTaskActivity,
    taskType: T.StarPattentTask_Type,
    banner: 'starPatternTaskTop',
    tint: '#0d8a84',
  },
  [P.shenqiTaskPanel]: {
    type: A.Type_ShenqiTaskActivity,
    taskType: T.ShenqiTask_Type,
    banner: 'shengqirenwuditu',
    tint: '#99481a',
  },
  [P.mountsActTaskPanel]: { type: A.Type_MountsTask, taskType: T.Mounts_Type, banner: 'activity/top1404', tint: '#24792a' },
  [P.wingActTaskPanel]: { type: A.Type_WingTask, taskType: T.Wing_Type, banner: 'activity/top1414', tint: '#1d63c4' },
  [P.elfActTaskPanel]: { type: A.Type_ElfTask, taskType: T.Elf_Type, banner: 'activity/top1424', tint: '#0d8a84' },
}

class StarPatternTaskItem extends ActivityRow<MissionItemInfo> {
  static override readonly prefab = 'resources/ui/starPattrenTaskPanel/starPattrenTaskPanel_item.lh'

  override resetView(): void {
    const { template, count } = this.data
    const state = this.data.getState()
    this.drawButton(state === TaskState.claimable ? 'claim' : state === TaskState.claimed ? 'done' : 'buy', text(ButtonText.go))
    if (!template) return
    this.ui.titleLabel.setRich(true)
    this.drawAwards(template.contentStr, template.awardList)
    this.drawProgress(count, template.needCount)
  }

  btnClickHandler(): void {
    const { template } = this.data
    const state = this.data.getState()
    if (!template || state === TaskState.claimed) return
    if (state === TaskState.claimable) managerHub.missionMessageSender.sendMissionSubmit(template.type, template.id)
    else goToTask(template)
  }
}

/** The tasks of a promotion. */
export class StarPatternTaskPanel extends ActivityListPanel<View> {
  getType(): number {
    return members[this.getPanelId()].type
  }

  getTaskType(): number {
    return members[this.getPanelId()].taskType
  }

  protected initView(): void {
    this._activeType = this.getType()
    const { banner, tint } = members[this.getPanelId()]
    this.ui.bg.setColor(tint)
    this.ui['topView/topBg'].loadOutPic(`resources/ui/outPic/${banner}.jpg`)
  }

  override initEvent(): void {
    // Tasks of other types progress all the time, and each new list starts at its top.
    const update = (type: number) => type === this.getTaskType() && this.updateView()
    this.listen(dataHub.missionInfoList, EventType.Mission_Info_Update, update)
  }

  protected drawList(): boolean {
    this.ui.listView.setRows(dataHub.missionInfoList.getInfoListByType(this.getTaskType()), StarPatternTaskItem)
    return true
  }
}

export class ShenqiTaskPanel extends StarPatternTaskPanel {}
export class MountsActTaskPanel extends StarPatternTaskPanel {}
export class WingActTaskPanel extends MountsActTaskPanel {}
export class ElfActTaskPanel extends MountsActTaskPanel {}
