import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { obtainedItems } from '#features/gear/bag/obtainedItem'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { CommonCopyFightMessage, CommonCopyInfoMessage, CommonCopySweepMessage } from './messages'

/** Tries and cleared difficulties of the common copies, by group. */
export class CommonCopyInfo extends EventDispatcherBase {
  readonly useTimesList = new Map<number, number>()
  readonly passIndexList = new Map<number, number>()
  // The last fight, for the title of its replay.
  lastFightGroup = 0
  lastFightPassIndex = 0
  /** What the last won fight gave. */
  awardList: ItemInfo[] = []

  updateCopyData({ groups }: Infer<typeof CommonCopyInfoMessage>): void {
    for (const group of groups) this.store(group)
    this.event(EventType.Common_Copy_Data_Update)
  }

  updateFightData({ awards, hasAwards, ...state }: Infer<typeof CommonCopyFightMessage>): void {
    this.store(state)
    this.lastFightGroup = state.group
    // A lost fight was for the difficulty after the last one passed.
    this.lastFightPassIndex = state.passIndex + (hasAwards ? 0 : 1)
    if (awards) this.awardList = obtainedItems(awards)
    this.event(EventType.Common_Copy_Data_Update)
  }

  updateSweepData(state: Infer<typeof CommonCopySweepMessage>): void {
    this.store(state)
    this.event(EventType.Common_Copy_Data_Update)
  }

  getUseTimes(group: number): number {
    return this.useTimesList.get(group) ?? 0
  }

  getPassIndex(group: number): number {
    return this.passIndexList.get(group) ?? 0
  }

  /** When the day's tries are used up, a ticket buys one more. */
  checkCanFightCopy(group: number): boolean {
    const row = configHub.commonCopyTemplateList.getInfoByGateAndIndex(group, 1)
    return !row || this.getUseTimes(group) < row.dailyTimes || dataHub.itemInfoList.getItemCount(row.ticketId) > 0
  }

  /** The tries left in all open groups together. */
  getAllLeftTimes(): number {
    const { commonCopyTemplateList, systemOpenTemplateList } = configHub
    return commonCopyTemplateList.getAllCopyTypes().reduce((sum, group) => {
      const row = commonCopyTemplateList.getInfoByGateAndIndex(group, 1)
      const open = row && systemOpenTemplateList.getItem(row.sysOpenId)
      if (!open || open.open_gate > dataHub.selfPlayerInfo.currentGateId) return sum
      return sum + Math.max(0, row.dailyTimes - this.getUseTimes(group))
    }, 0)
  }

  clear(): void {
    clearFields(this)
  }

  private store({ group, passIndex, useTimes }: Infer<typeof CommonCopySweepMessage>): void {
    this.passIndexList.set(group, passIndex)
    this.useTimesList.set(group, useTimes)
  }
}
