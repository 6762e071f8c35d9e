import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import { HudPart, type HudView } from './hudPart'

const DONE_EFFECT = 500047

/** The main task; undefined until the player has unlocked the tasks. */
export const shownMainTask = (): MissionItemInfo | undefined =>
  isSystemOpen(PanelId.mainTaskTip) ? dataHub.missionInfoList.getMainTaskItemInfo() : undefined

/** The next main task. A tap claims its award, or opens the place where it can be done. */
export class MainTaskBar extends HudPart {
  private award: ItemGrid | null = null
  private glow: EffectObj2D | null = null

  constructor(hud: TUINode<HudView>) {
    super(hud)
    this.ui['taskLayer/titleLabel'].setOverflow('shrink')
    this.ui['taskLayer/RWTSheidi'].addTouchCallBack(this.onTap, this)
    this.listen(dataHub.missionInfoList, EventType.Mission_Info_Update, this.updateMainTask)
    // At a log-in the gate that unlocks the tasks may arrive after them.
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.updateMainTask)
    this.updateMainTask()
  }

  private updateMainTask(): void {
    const { ui } = this
    const task = shownMainTask()
    const template = task?.template
    ui.taskLayer.setVisible(!!template)
    if (!template) return
    const { contentStr, needCount, awardList } = template
    ui['taskLayer/titleLabel'].setString(contentStr)
    ui['taskLayer/countLabel'].setString(`进度：（${Math.min(task.count, needCount)}/${needCount}）`)
    this.award ??= showItem(ui['taskLayer/awardPot'], null)
    this.award.setItemInfo(awardList[0] ?? null)

    const isDone = task.getState() === TaskState.claimable
    const highlight = ui['taskLayer/RWTSheidixuanzhong']
    highlight.setVisible(isDone)
    if (isDone) this.glow ??= ui.taskLayer.spawnEffect(DONE_EFFECT, 307, 48)
    this.glow?.setVisible(isDone)
  }

  private onTap(): void {
    const task = shownMainTask()
    if (!task?.template) return
    if (task.getState() === TaskState.claimable)
      managerHub.missionMessageSender.sendMissionSubmit(task.template.type, task.template.id)
    else managerHub.triggerManager.doHandler(configHub.taskTemplateList.getDeployEvent(task.taskId))
  }
}
