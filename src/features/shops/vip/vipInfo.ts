import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub } from '#hubs'

/** The gifts of the VIP levels, and which levels the player has looked at. */
export class VipInfo extends EventDispatcherBase {
  readonly buyList = new Set<number>()
  readonly openViewFlagList = new Map<number, boolean>()

  updateGetAwardList(levels: readonly number[]): void {
    for (const level of levels) this.buyList.add(level)
    this.event(EventType.Vip_GetGiftAward_Update)
    this.event(EventType.Vip_Bubble_Update)
  }

  getLevel(): number {
    return dataHub.selfPlayerInfo.getVipLv()
  }

  setAllViewFlag(seen: boolean): void {
    for (const level of this.openViewFlagList.keys()) this.openViewFlagList.set(level, seen)
    this.event(EventType.Vip_Bubble_Update)
  }

  setViewFlag(level: number, seen: boolean): void {
    if ((this.openViewFlagList.get(level) ?? false) === seen) return
    this.openViewFlagList.set(level, seen)
    this.event(EventType.Vip_Bubble_Update)
  }

  hasBuyRed(): boolean {
    if (isInIosReview() || !isSystemOpen(PanelId.vipPrivilegePanel)) return false
    return [...configHub.vipTemplateList.getList().keys()].some(level => this.hasLvBuyRed(level))
  }

  hasLvBuyRed(level: number): boolean {
    return !this.openViewFlagList.get(level) && this.canBuy(level)
  }

  canBuy(level: number): boolean {
    return this.getLevel() >= level && !this.hasID(level)
  }

  alreadyBuy(level: number): boolean {
    return this.getLevel() >= level && this.hasID(level)
  }

  hasID(level: number): boolean {
    return this.buyList.has(level)
  }

  clear(): void {
    this.buyList.clear()
    this.openViewFlagList.clear()
  }
}
