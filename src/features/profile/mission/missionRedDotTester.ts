import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { TaskType as T } from './taskType.table'

export class MissionRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { missionInfoList: tasks, adventureTripInfo: trip, farmInfo } = dataHub
    const news = [tasks, E.Mission_ActiveAward_Update, E.Mission_Info_Update] as const
    this.rule(R.dayWeekTask, P.missionDailyPanel, () => tasks.getDayTabRed(), news)
    this.rule(R.achievementTask, P.missionAchievementPanel, () => tasks.getRedByTaskType(T.Achievement_Type), news)
    this.rule(R.adventureTripRed, P.adventureTripPanel, isTripWaiting, news, [trip, E.AdventureTrip_AlertRed_Update])
    /** Only while players can fight for farms. */
    const hasFarmTask = () => farmInfo.isInActivityRedDotTime() && tasks.getRedByTaskType(T.Farm_Type)
    this.rule(R.farmAchieve, P.farmMainPanel, hasFarmTask, news, [farmInfo, E.Farm_Open_Time])
  }
}

function isTripWaiting(): boolean {
  if (dataHub.adventureTripInfo.isAllClaimed()) return false
  return dataHub.missionInfoList.getRedByTaskType(T.AdventureTrip_Type) || AlertType.getIsShow(AlertType.AdventureTrip_Red)
}
