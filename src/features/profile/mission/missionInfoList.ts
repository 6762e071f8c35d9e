import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'
import type { MissionActiveMessage, MissionMessage } from './messages'
import { TaskCondition } from './taskCondition.table'
import { IN_HUNDREDTHS, type TaskTemplateInfo } from './taskTemplateList'
import { TaskType as T } from './taskType.table'

/** States calculated from a task's record, in the order in which lists sort them. */
export const TaskState = { claimable: 1, inProgress: 2, locked: 3, claimed: 4 } as const

/** Conditions whose tasks are hidden during an app-store review. */
const HIDDEN: readonly number[] = [TaskCondition.monthCard, TaskCondition.recharge, TaskCondition.vipLevel]

/** A task that the server has sent. */
export class MissionItemInfo extends EventDispatcherBase {
  /** 1 = the award was claimed. */
  state = 0
  count = 0

  constructor(readonly taskId: number) {
    super()
  }

  get template(): TaskTemplateInfo | null {
    return configHub.taskTemplateList.getInfo(this.taskId)
  }

  setData(state: number, count: number): void {
    this.state = state
    this.count = this.template?.condition === IN_HUNDREDTHS ? count / 100 : count
  }

  /** A task that the client's tables lack never opens. */
  isOpen(): boolean {
    const { template } = this
    return template !== null && (template.need_gate <= 0 || dataHub.selfPlayerInfo.currentGateId >= template.need_gate)
  }

  getState(): number {
    const { template } = this
    if (!template) return TaskState.locked
    if (this.state === 1) return TaskState.claimed
    if (this.state === 0 && this.count > 0 && this.count >= template.needCount) return TaskState.claimable
    return this.isOpen() ? TaskState.inProgress : TaskState.locked
  }
}

/** The activity score of a task type. */
export interface TaskActiveRecord {
  score: number
  /** All boxes up to this score were claimed. */
  claimedScore: number
  hasClaimable: boolean
  /** In seconds of server time, 0 = none. */
  stampTime: number
}

export class MissionInfoList extends EventDispatcherBase {
  readonly typeInfoList = new Map<number, Map<number, MissionItemInfo>>()
  readonly typeActiveList = new Map<number, TaskActiveRecord>()
  /** The main task whose tip was already shown. */
  hadShowMainTaskId = 0

  missionInfoUpdate({ type, tasks }: Infer<typeof MissionMessage>): void {
    const known = this.typeInfoList.get(type) ?? new Map<number, MissionItemInfo>()
    this.typeInfoList.set(type, known)
    for (const { id, state, count } of tasks) {
      const task = known.get(id) ?? new MissionItemInfo(id)
      task.setData(state, count)
      known.set(id, task)
      // The next task of a chain replaces the previous one.
      if (type !== T.RiskHandbook_Type) known.delete(task.template?.preTaskId ?? 0)
      this.event(EventType.Mission_ItemInfo_Update, id)
    }
    this.event(EventType.Mission_Info_Update, type)
    dataHub.growthTrainInfo.updateRed()
    this.checkMainTask()
  }

  activeAwardUpdate({ type, score, claimed, time }: Infer<typeof MissionActiveMessage>): void {
    const gain = score - (this.typeActiveList.get(type)?.score ?? score)
    if (gain > 0) tellGain(type, gain)
    const boxes = configHub.taskActiveTemplateList.getListByType(type)
    const hasClaimable = boxes.some(box => claimed < box.score && box.score <= score)
    this.typeActiveList.set(type, { score, claimedScore: claimed, hasClaimable, stampTime: time })
    this.event(EventType.Mission_ActiveAward_Update, type)
  }

  showMainTaskIdUpdate(taskId: number): void {
    this.hadShowMainTaskId = taskId
    this.event(EventType.Mission_ShowMain_TaskId)
  }

  getInfoListByType(type: number): MissionItemInfo[] {
    const isReview = isInIosReview()
    const tasks = [...(this.typeInfoList.get(type)?.values() ?? [])]
    return tasks.filter(task => !(isReview && HIDDEN.includes(task.template?.condition ?? 0))).sort(byState)
  }

  getItemInfoByTypeId(type: number, taskId: number): MissionItemInfo | null {
    return this.typeInfoList.get(type)?.get(taskId) ?? null
  }

  getActiveInfoByType(type: number): TaskActiveRecord | undefined {
    return this.typeActiveList.get(type)
  }

  /** Undefined when there is no task left: the server keeps the last one of a chain after it was claimed. */
  getMainTaskItemInfo(): MissionItemInfo | undefined {
    return this.getInfoListByType(T.MainTask_Type).find(task => task.getState() !== TaskState.claimed)
  }

  getDayTabRed(): boolean {
    const hasBox = (type: number) => this.typeActiveList.get(type)?.hasClaimable ?? false
    return hasBox(T.Day_Type) || hasBox(T.Week_Type) || this.getRedByTaskType(T.Day_Type)
  }

  getRedByTaskType(type: number): boolean {
    for (const task of this.typeInfoList.get(type)?.values() ?? []) if (task.getState() === TaskState.claimable) return true
    const hasScore = type === T.Achievement_Type || type === T.AdventureTrip_Type
    return hasScore && (this.typeActiveList.get(type)?.hasClaimable ?? false)
  }

  clear(): void {
    clearFields(this)
  }

  /** Shows a tip when the main task can be claimed. */
  private checkMainTask(): void {
    // At a log-in the tasks arrive before the gate. The tip would still be locked and show a message that says so.
    if (!isSystemOpen(PanelId.mainTaskTip)) return
    // The tip would cover what the guide shows. It is checked again when a task changes.
    if (managerHub.newlyGuideManager.getIsShowing()) return
    const task = this.getMainTaskItemInfo()
    if (task?.template?.finishShowTip && task.getState() === TaskState.claimable && task.taskId !== this.hadShowMainTaskId)
      managerHub.uiManager.showPanel(PanelId.mainTaskTip, task)
  }
}

/** Sorts by state, then by table order; tasks without a table row come last. */
export function byState(a: MissionItemInfo, b: MissionItemInfo): number {
  const place = (task: MissionItemInfo) => task.template?.sortIndex ?? Number.MAX_SAFE_INTEGER
  return a.getState() - b.getState() || place(a) - place(b) || a.taskId - b.taskId
}

function tellGain(type: number, gain: number): void {
  const { pathManager, tipsManager } = managerHub
  if (type === T.Day_Type)
    tipsManager.showFloatTip(
      `获得${UIConst.getImageStr(pathManager.getCommonPic('huoyuedu'))}<font color=#feef47>每日/每周活跃度</font>x${gain}`,
    )
  if (type === T.AdventureTrip_Type) tipsManager.showFloatTip(`获得<font color=#feef47>旅程积分</font>x${gain}`)
}
