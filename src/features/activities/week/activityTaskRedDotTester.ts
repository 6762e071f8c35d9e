import { EventType as E } from '#config/eventType.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { activitiesOf, pagesIn } from './activityPages'
import { GiftState } from './activityRecords'

/** Tasks and day packs of the promotions for star patterns, artifacts, mounts, wings and elves. */
export class ActivityTaskRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo, missionInfoList } = dataHub
    // Called when the player opens a promotion's page. The id is 0 if the page has no dot for new packs.
    this.hear(activityInfo, [E.StarPatternActivity_NewBagClose], redDotId => this.show(redDotId, false))
    const lookAtTasks = new Map<number, () => void>()
    for (const { group, page, dot, type } of activitiesOf('promotion')) {
      for (const tab of pagesIn(group)) {
        if (tab.kind !== 'tasks') continue
        const { taskType } = tab
        const look = this.rule(tab.dot, page, () => isTaskWaiting(taskType))
        lookAtTasks.set(taskType, look)
      }
      const isLit = () => (dot === R.starPatternActivity && this.hasNewPacks()) || isPackWaiting(type)
      this.rule(dot, page, isLit, [activityInfo, E.WeekActive_GiftInfo, E.StarPatternActivity_NewBagClose])
    }
    this.hear(missionInfoList, [E.Mission_Info_Update], taskType => lookAtTasks.get(taskType)?.())
  }

  private hasNewPacks(): boolean {
    return this._manager.getPopCountById(R.starPatternActivityNewBagRed) > 0
  }
}

const isTaskWaiting = (taskType: number) =>
  dataHub.missionInfoList.getInfoListByType(taskType).some(task => task.getState() === TaskState.claimable)

/** Whether the first pack of some day can be claimed. */
function isPackWaiting(type: number): boolean {
  const { weekActivityGiftTemplateList: packs } = configHub
  const variant = dataHub.activityInfo.getActivityInfoByType(type)?.value ?? 1
  for (let day = 1; day <= packs.getTypeMaxDay(type); day++) {
    const [first] = packs.getList2(type, day, variant)
    if (first && dataHub.activityInfo.getActivityGiftInfoByTempId(first.id).state === GiftState.claimable) return true
  }
  return false
}
