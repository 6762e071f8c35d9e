import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { ActivityTypeId as A } from './activityTypeId.table'

const TASKS: Readonly<Record<number, number>> = {
  [T.StarPattentTask_Type]: RedDot.starPatternTaskRed,
  [T.ShenqiTask_Type]: RedDot.shenQiTaskRed,
  [T.Mounts_Type]: RedDot.mountsActTaskRed,
  [T.Wing_Type]: RedDot.wingActTaskRed,
  [T.Elf_Type]: RedDot.elfActTaskRed,
}

/** Tasks and day packs of the promotions for star patterns, artifacts, mounts, wings and elves. */
export class ActivityTaskRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { activityInfo, missionInfoList } = dataHub
    this.watch(missionInfoList, [EventType.Mission_Info_Update], this.updateMissionRed)
    this.watch(activityInfo, [EventType.WeekActive_GiftInfo], this.updateWeekActivityGiftRed)
    this.watch(activityInfo, [EventType.StarPatternActivity_NewBagClose], this.closeNewBagRedUpdate)
  }

  /** Called when the player opens a promotion's page. `redDotId` is 0 if the page has no dot for new packs. */
  private closeNewBagRedUpdate(redDotId: number): void {
    this.show(redDotId, false)
    this.updateWeekActivityGiftRed()
  }

  private updateWeekActivityGiftRed(): void {
    const hasNewPacks = this._manager.getPopCountById(RedDot.starPatternActivityNewBagRed) > 0
    this.show(RedDot.starPatternActivity, hasNewPacks || this.chekcWeekActivityRed(A.Type_StarPatternActivity))
    this.show(RedDot.shenBingLiQiActivity, this.chekcWeekActivityRed(A.Type_ShenBingLiQiActivity))
    this.show(RedDot.mountsActRed, this.chekcWeekActivityRed(A.Type_MountsGift1))
    this.show(RedDot.wingActRed, this.chekcWeekActivityRed(A.Type_WingGift1))
    this.show(RedDot.elfActRed, this.chekcWeekActivityRed(A.Type_ElfGift1))
  }

  /** Whether the first pack of some day can be claimed. */
  private chekcWeekActivityRed(type: number): boolean {
    const { weekActivityGiftTemplateList: packs } = configHub
    const variant = dataHub.activityInfo.getActivityInfoByType(type)?.value ?? 1
    for (let day = 1; day <= packs.getTypeMaxDay(type); day++) {
      const [first] = packs.getList2(type, day, variant)
      if (first && dataHub.activityInfo.getActivityGiftInfoByTempId(first.id).state === 1) return true
    }
    return false
  }

  private updateMissionRed(taskType: number): void {
    const redDotId = TASKS[taskType]
    if (!redDotId) return
    const tasks = dataHub.missionInfoList.getInfoListByType(taskType)
    this.show(
      redDotId,
      tasks.some(task => task.getState() === TaskState.claimable),
    )
  }
}
