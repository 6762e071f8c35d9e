import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { configHub, dataHub } from '#hubs'
import { LEVEL_LOCK } from '#state/heroItemInfo'
import type { TalentTemplateInfo } from './talentTemplateList'

/**
 * Rules and effects of the heroes' talent trees. The levels are stored on the hero records. A node whose requirements are no
 * longer fulfilled counts as locked, whatever its level.
 */
export class TalentInfo extends EventDispatcherBase {
  // What the tree and the node dialog show: the player's hero, a locked node, another hero, or all nodes at the highest level.
  readonly TYPE_UPGRADE = 1
  readonly TYPE_LOCK = 2
  readonly TYPE_CHECK = 3
  readonly TYPE_BOOK = 4
  readonly LEVEL_LOCK = LEVEL_LOCK

  /** Levels that arrived before their hero. The hero record later uses the same map object. */
  private readonly pending = new Map<number, Map<number, number>>()
  private checkReset = false

  isOpen(): boolean {
    return dataHub.selfPlayerInfo.currentGateId >= configHub.conditionTemplateList.getTalentOpenGate()
  }

  getGroupIdLevel(roleId: number, groupId: number): number {
    const hero = dataHub.heroInfoList.getHeroItemInfo(roleId)
    if (!hero?.hasTalentGroupId(groupId) || !this.hasActivePreIds(roleId, groupId)) return LEVEL_LOCK
    return hero.getTalentGroupIdLevel(groupId)
  }

  isMaxGroupLevel(roleId: number, groupId: number): boolean {
    return this.nextRow(roleId, groupId) === null
  }

  isEnoughUpgradeNeeds(roleId: number, groupId: number): boolean {
    return isPaid(this.nextRow(roleId, groupId))
  }

  hasActivePreIds(roleId: number, groupId: number): boolean {
    const hero = dataHub.heroInfoList.getHeroItemInfo(roleId)
    return configHub.talentTemplateList.hasNeeds(groupId, id => hero?.getTalentGroupIdLevel(id) ?? LEVEL_LOCK)
  }

  canActiveGroupId(roleId: number, groupId: number): boolean {
    return this.isOpen() && this.hasActivePreIds(roleId, groupId) && this.isLockGroupId(roleId, groupId)
  }

  /** Called by the red dot for every node of every hero, so the slow check of the requirements comes last. */
  canUpgradeGroupId(roleId: number, groupId: number): boolean {
    // The stored level is the real one here, since the requirements are checked below.
    const level = dataHub.heroInfoList.getHeroItemInfo(roleId)?.getTalentGroupIdLevel(groupId) ?? LEVEL_LOCK
    const next = configHub.talentTemplateList.getTmpByGroupIdLevel(groupId, level + 1)
    return next !== null && this.isOpen() && isPaid(next) && this.hasActivePreIds(roleId, groupId)
  }

  isLockGroupId(roleId: number, groupId: number): boolean {
    return this.getGroupIdLevel(roleId, groupId) === LEVEL_LOCK
  }

  /** Whether there are levels that a reset would remove. */
  hasResetData(roleId: number): boolean {
    const talents = dataHub.heroInfoList.getHeroItemInfo(roleId)?.getTalentMap()
    return !!talents && [...talents.keys()].some(groupId => this.getGroupIdLevel(roleId, groupId) > 0)
  }

  /** The passive skills from the hero's tree. */
  getRoleSkillId(roleId: number): number[] {
    if (!this.hasRoleIdInfo(roleId)) return []
    const { talentTemplateList } = configHub
    return talentTemplateList.getRoleGroupIdList(roleId).flatMap(groupId => {
      const level = this.getGroupIdLevel(roleId, groupId)
      return level === LEVEL_LOCK ? [] : (talentTemplateList.getTmpByGroupIdLevel(groupId, level)?.passSkillIds ?? [])
    })
  }

  hasHeroRed(roleId: number): boolean {
    return (
      this.isOpen() &&
      configHub.talentTemplateList.getRoleGroupIdList(roleId).some(groupId => this.canUpgradeGroupId(roleId, groupId))
    )
  }

  hasRed(): boolean {
    if (!this.isOpen()) return false
    for (const roleId of dataHub.heroInfoList.getHeroInfoMap().keys()) if (this.hasHeroRed(roleId)) return true
    return false
  }

  hasRoleIdInfo(roleId: number): boolean {
    return dataHub.heroInfoList.getHeroItemInfo(roleId)?.hasTalentData() ?? false
  }

  hasRoleIdGroupId(roleId: number, groupId: number): boolean {
    return dataHub.heroInfoList.getHeroItemInfo(roleId)?.hasTalentGroupId(groupId) ?? false
  }

  getTalentMapByRoleId(roleId: number): Map<number, number> | null {
    return this.pending.get(roleId) ?? null
  }

  updateInfo(roleId: number, groupId: number, level: number, isLocked: boolean): void {
    const stored = isLocked ? LEVEL_LOCK : level
    const hero = dataHub.heroInfoList.getHeroItemInfo(roleId)
    if (hero) hero.updateTalent(groupId, stored)
    else getOrMake(this.pending, roleId, () => new Map()).set(groupId, stored)
    this.event(EventType.Talent_Info_Update)
  }

  setRoleTuPoId(roleId: number, stepId: number): void {
    const hero = dataHub.heroInfoList.getHeroItemInfo(roleId)
    if (!hero) return
    hero.setTalentTuPoId(stepId)
    this.event(EventType.Talent_TuPo_Update)
  }

  /** Set after a reset: when the next levels arrive, the player is told whether something was reset. */
  setCheckReset(flag: boolean): void {
    this.checkReset = flag
  }

  getCheckReset(): boolean {
    return this.checkReset
  }

  sendRedUpdate(): void {
    this.event(EventType.Talent_Red)
  }

  clear(): void {
    this.pending.clear()
    this.checkReset = false
  }

  private nextRow(roleId: number, groupId: number) {
    return configHub.talentTemplateList.getTmpByGroupIdLevel(groupId, this.getGroupIdLevel(roleId, groupId) + 1)
  }
}

const isPaid = (row: TalentTemplateInfo | null): boolean =>
  !row || row.upgradeItems.every(([itemId, count]) => dataHub.itemInfoList.getItemCount(itemId) >= count)
