import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { dataHub } from '#hubs'

/** The levels of the player's club skills. */
export class ClubSkillInfo extends EventDispatcherBase {
  /** The club coins as last sent with the skills. Screens read them from `MoneyInfo`. */
  money = 0
  /** Levels by group id. */
  readonly skillLvList = new Map<number, number>()
  resetTimes = 0

  onClubSkilMoneyReturn(money: number): void {
    this.money = money
    dataHub.selfPlayerInfo.moneyInfo.updateMoneyCountByType(PayType.ClubCoin, money)
  }

  onClubSkilListReturn(skills: readonly { groupId: number; level: number }[]): void {
    for (const { groupId, level } of skills) this.skillLvList.set(groupId, level)
    this.event(EventType.Club_Skill_List)
  }

  onClubSkillResetTimesReturn(times: number): void {
    this.resetTimes = times
    this.event(EventType.Club_Skill_ResetTimes)
  }

  onClubSkillResetReturn(groupIds: readonly number[]): void {
    for (const groupId of groupIds) this.skillLvList.set(groupId, 0)
    this.event(EventType.Club_Skill_Reset)
  }

  getLv(groupId: number): number {
    return this.skillLvList.get(groupId) ?? 0
  }

  clear(): void {
    clearFields(this)
  }
}
