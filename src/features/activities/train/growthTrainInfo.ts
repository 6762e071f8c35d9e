import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { holdsTrue } from '#core/maps'
import { clearFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { GiftState } from '#features/activities/week/activityRecords'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

const DAYS = [1, 2, 3, 4, 5, 6, 7]
const TASK_TABS = [1, 2, 3]
const GIFTS = 4
const TABS = [...TASK_TABS, GIFTS]

/** Seven days of tasks and gift packs for a new account. */
export class GrowthTrainInfo extends EventDispatcherBase {
  red = false
  /** Whether there is something to claim, by day and tab. */
  readonly redMap = new Map<number, Map<number, boolean>>()
  // What the page shows
  cruDay = 1
  cruTab = 1

  getDayOpen(day: number): boolean {
    return day <= this.today
  }

  /** The day of the account on which a day of the train opens. */
  accountDayOf(day: number): number {
    return day + this.age - this.today
  }

  isShowIcon(): boolean {
    return isSystemOpen(PanelId.growthTrainPanel) && this.getLeftTime() > 0
  }

  /** Tasks of the table that the server has named too. */
  getTempList(actType: number, day: number, tab: number): number[] {
    const named = dataHub.wonderActivityInfo.riskHandbookTaskIdList.get(actType)?.get(day) ?? []
    return configHub.activityAdventureTemplatelist.getTaskList(actType, day, tab).filter(id => named.includes(id))
  }

  /** Whether everything on the tab was claimed. */
  getTabGouState(tab: number, day = this.cruDay): boolean {
    if (tab === GIFTS) return this.giftStates(day).every(state => state === GiftState.done)
    return this.taskStates(day, tab).every(state => state === TaskState.claimed)
  }

  getDayGouState(day: number): boolean {
    return TABS.every(tab => this.getTabGouState(tab, day))
  }

  updateRed(): void {
    this.red = false
    for (const day of DAYS) {
      const tabs = new Map(TASK_TABS.map(tab => [tab, this.taskStates(day, tab).includes(TaskState.claimable)]))
      tabs.set(GIFTS, this.giftStates(day).includes(GiftState.claimable))
      this.redMap.set(day, tabs)
      this.red ||= holdsTrue(tabs)
    }
    this.event(EventType.Common_RedDot_Update)
  }

  /** The dot of a day ignores gift packs. */
  getDayRed(day: number): boolean {
    return TASK_TABS.some(tab => this.redMap.get(day)?.get(tab))
  }

  getTabRed(tab: number): boolean {
    return this.redMap.get(this.cruDay)?.get(tab) ?? false
  }

  getRed(): boolean {
    return this.red
  }

  /** The day with which the page opens, from 0. From now on today counts as seen. */
  getSelectDay(): number {
    const day = this.dayToOpen
    AlertType.saveAlert(this.todaysAlert)
    return day
  }

  /** From 0: today until it was seen, then the first day with something to claim. */
  private get dayToOpen(): number {
    if (AlertType.getIsShow(this.todaysAlert)) return this.today - 1
    return Math.max(
      0,
      DAYS.findIndex(day => this.getDayRed(day)),
    )
  }

  private get todaysAlert(): number {
    return AlertType.GrowthTrain - (this.today - 1)
  }

  getJumpTabIndex(): number {
    return Math.max(
      0,
      TABS.findIndex(tab => this.getTabRed(tab)),
    )
  }

  /** Seconds until the train ends. */
  getLeftTime(): number {
    const { opening, age } = this
    if (!opening || age < opening.openValue || age > opening.endValue) return 0
    return dataHub.systemDateInfo.midnightIn(opening.endValue - age + 1) - now()
  }

  clear(): void {
    clearFields(this)
  }

  private get opening() {
    return configHub.weekActivityOpenTemplateList.getTempInfo(A.Type_GrowthTrain, 1)
  }

  /** Days since the account was made, from 1. */
  private get age(): number {
    return dataHub.selfPlayerInfo.createRoleDay ?? 0
  }

  /** Today's day of the train, from 1. */
  private get today(): number {
    return this.age - (this.opening?.openValue ?? 1) + 1
  }

  private taskStates(day: number, tab: number): (number | undefined)[] {
    return this.getTempList(A.Type_GrowthTrain, day, tab).map(id =>
      dataHub.missionInfoList.getItemInfoByTypeId(TaskType.GrowthTrain_Type, id)?.getState(),
    )
  }

  private giftStates(day: number): number[] {
    return configHub.weekActivityGiftTemplateList
      .getList2(A.Type_GrowthTrainGift, day)
      .map(pack => dataHub.activityInfo.getActivityGiftInfoByTempId(pack.id).state)
  }
}
