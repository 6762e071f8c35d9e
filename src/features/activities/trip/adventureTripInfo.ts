import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'

/** A journey of tasks. Its points are kept in the task list (`missionInfoList`). */
export class AdventureTripInfo extends EventDispatcherBase {
  /** Called when the player has looked at the trip: puts out its dot for today. */
  updateRed(): void {
    AlertType.saveAlert(AlertType.AdventureTrip_Red)
    this.event(EventType.AdventureTrip_AlertRed_Update)
  }

  /** The icon stays until everything is claimed, and then until midnight after the trip's end. */
  getShowIcon(): boolean {
    if (!isSystemOpen(PanelId.adventureTripPanel)) return false
    const end = dataHub.missionInfoList.getActiveInfoByType(TaskType.AdventureTrip_Type)?.stampTime ?? 0
    if (end === 0 || !this.isAllClaimed()) return true
    const { systemDateInfo } = dataHub
    return systemDateInfo.getTimeStampTodayHour(end) > systemDateInfo.getSystemTimeSec()
  }

  isAllClaimed(): boolean {
    const points = dataHub.missionInfoList.getActiveInfoByType(TaskType.AdventureTrip_Type)
    const last = configHub.taskActiveTemplateList.getListByType(TaskType.AdventureTrip_Type).at(-1)
    return !!points && !!last && points.claimedScore >= last.score
  }

  clear(): void {}
}
