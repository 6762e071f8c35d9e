/*
 * Keeps the level reached in each research group and answers what can be raised and what bonus
 * results. Server messages fill the map through `updateInfo`, which then tells the listeners. The
 * answers are worked out from the map and the template rows at each call, so there is no derived
 * state to refresh.
 */
import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub } from '#hubs'
import type { ResearchInfoMessage } from './messages'

/** The levels of the research tree, and what they give the mine. */
export class ResearchInfo extends EventDispatcherBase {
  /**
   * A group without an entry counts as level 0.
   */
  readonly groupIdLevelMap = new Map<number, number>()

  /** Groups that the message does not name keep their level. */
  updateInfo(groups: Infer<typeof ResearchInfoMessage>['groups']): void {
    for (const { id, level } of groups) this.groupIdLevelMap.set(id, level)
    // Sent after all groups are stored, so listeners read a complete state.
    this.event(EventType.Research_Info_Update)
  }

  getGroupIdLevel(group: number): number {
    return this.groupIdLevelMap.get(group) ?? 0
  }

  isMaxGroupLevel(group: number): boolean {
    // A group ends at the first missing level: with rows 0, 1, 2 and 4, level 2 is the maximum.
    return this.nextRow(group) === null
  }

  isEnoughUpgradeNeeds(group: number): boolean {
    // Without a next row the list is empty and the answer is true, so `canUpgradeGroupId` tests
    // the maximum separately.
    const needs = this.nextRow(group)?.upgradeItems ?? []
    return needs.every(([itemId, count]) => dataHub.itemInfoList.getItemCount(itemId) >= count)
  }

  hasActivePreIds(group: number): boolean {
    // The row of level 1 decides for all later levels too, while `canUnLock` reads the row of
    // level 0.
    const needed = configHub.researchTemplateList.getTmpByIdLevel(group, 1)?.preIds ?? []
    return needed.every(([id, level]) => this.getGroupIdLevel(id) >= level)
  }

  canUpgradeGroupId(group: number): boolean {
    return !this.isMaxGroupLevel(group) && this.hasActivePreIds(group) && this.isEnoughUpgradeNeeds(group)
  }

  /** Whether the group is at level 0 and requires other groups; the tree shows such a group in grey. */
  canUnLock(group: number): boolean {
    return this.getGroupIdLevel(group) === 0 && !!configHub.researchTemplateList.getTmpByIdLevel(group, 0)?.preIds.length
  }

  hasRed(): boolean {
    return configHub.researchTemplateList.getGroupIdList().some(group => this.canUpgradeGroupId(group))
  }

  getBonusByPropId(propertyId: number): number {
    let sum = 0
    for (const [group, level] of this.groupIdLevelMap) {
      // A row's value is the total for its level, so lower levels are not added.
      const row = configHub.researchTemplateList.getTmpByIdLevel(group, level)
      if (row?.propId === propertyId) sum += row.propValue
    }
    return sum
  }

  /**
   * Sends no event, so views that are open do not redraw.
   */
  clear(): void {
    this.groupIdLevelMap.clear()
  }

  private nextRow(group: number) {
    return configHub.researchTemplateList.getTmpByIdLevel(group, this.getGroupIdLevel(group) + 1)
  }
}
