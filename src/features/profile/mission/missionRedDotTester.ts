import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { TaskType as T } from './taskType.table'

export class MissionRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { missionInfoList, adventureTripInfo, farmInfo } = dataHub
    this.watch(missionInfoList, [EventType.Mission_ActiveAward_Update, EventType.Mission_Info_Update], this.updateAll)
    this.watch(adventureTripInfo, [EventType.AdventureTrip_AlertRed_Update], this.updateTrip)
    this.watch(farmInfo, [EventType.Farm_Open_Time], this.updateFarm)
  }

  private updateAll(): void {
    const { missionInfoList } = dataHub
    this.show(RedDot.dayWeekTask, missionInfoList.getDayTabRed())
    this.show(RedDot.achievementTask, missionInfoList.getRedByTaskType(T.Achievement_Type))
    this.updateTrip()
    this.updateFarm()
  }

  private updateTrip(): void {
    const { adventureTripInfo, missionInfoList } = dataHub
    const { alertType } = configHub
    this.show(
      RedDot.adventureTripRed,
      !adventureTripInfo.isAllClaimed() &&
        (missionInfoList.getRedByTaskType(T.AdventureTrip_Type) || alertType.getIsShow(alertType.AdventureTrip_Red)),
    )
  }

  /** The dot for farm achievements is only lit while players can fight for farms. */
  private updateFarm(): void {
    this.show(
      RedDot.farmAchieve,
      dataHub.farmInfo.isInActivityRedDotTime() && dataHub.missionInfoList.getRedByTaskType(T.Farm_Type),
    )
  }
}
