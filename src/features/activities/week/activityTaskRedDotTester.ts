import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { GiftState } from './activityRecords'
import { ActivityTypeId as A } from './activityTypeId.table'

/** For each promotion its page, the dot and type of its tasks, and the dot and activity of its day packs. */
const PROMOTIONS = [
  [P.starPatternActivityPanel, R.starPatternTaskRed, T.StarPattentTask_Type, R.starPatternActivity, A.Type_StarPatternActivity],
  [P.shenBingLiQiPanel, R.shenQiTaskRed, T.ShenqiTask_Type, R.shenBingLiQiActivity, A.Type_ShenBingLiQiActivity],
  [P.mountsActPanel, R.mountsActTaskRed, T.Mounts_Type, R.mountsActRed, A.Type_MountsGift1],
  [P.wingActPanel, R.wingActTaskRed, T.Wing_Type, R.wingActRed, A.Type_WingGift1],
  [P.elfActPanel, R.elfActTaskRed, T.Elf_Type, R.elfActRed, A.Type_ElfGift1],
] as const

/** Tasks and day packs of the promotions for star patterns, artifacts, mounts, wings and elves. */
export class ActivityTaskRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo, missionInfoList } = dataHub
    // Called when the player opens a promotion's page. The id is 0 if the page has no dot for new packs.
    this.hear(activityInfo, [E.StarPatternActivity_NewBagClose], redDotId => this.show(redDotId, false))
    const lookAtTasks = new Map<number, () => void>()
    for (const [panelId, taskDot, taskType, packDot, type] of PROMOTIONS) {
      lookAtTasks.set(
        taskType,
        this.rule(taskDot, panelId, () => isTaskWaiting(taskType)),
      )
      const isLit = () => (packDot === R.starPatternActivity && this.hasNewPacks()) || isPackWaiting(type)
      this.rule(packDot, panelId, isLit, [activityInfo, E.WeekActive_GiftInfo, E.StarPatternActivity_NewBagClose])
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
