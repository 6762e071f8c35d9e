import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'

/** A journey of tasks; the list of tasks keeps its points. */
export class AdventureTripInfo extends EventDispatcherBase {
  /** The trip was looked at today. */
  updateRed(): void {
    configHub.alertType.saveAlert(configHub.alertType.AdventureTrip_Red)
    this.event(EventType.AdventureTrip_AlertRed_Update)
  }

  /** Whoever has claimed everything sees it until the day of its end is over. */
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
