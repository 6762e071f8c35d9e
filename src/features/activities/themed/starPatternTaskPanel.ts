import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { goToTask } from '#features/profile/mission/taskButton'
import { dataHub, managerHub } from '#hubs'
import { ActivityListPanel } from '../pages/activityListPanel'
import { ActivityRow, ButtonText } from '../pages/activityRow'
import { activityPages } from '../week/activityPages'
import type { TaskPage } from '../week/activityTypeId.table'

type View = typeof import('./starPattrenTaskPanel.view').default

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
  private get member(): TaskPage {
    return activityPages.get(this.getPanelId()) as TaskPage
  }

  getType(): number {
    return this.member.type
  }

  getTaskType(): number {
    return this.member.taskType
  }

  protected initView(): void {
    this._activeType = this.getType()
    const { banner, tint } = this.member
    this.ui.bg.setColor(tint)
    this.ui['topView/topBg'].loadOutPic(`resources/ui/${banner}`)
  }

  override initEvent(): void {
    // Tasks of other types progress all the time.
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
