import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub } from '#hubs'
import type { PrivilegeCardsMessage, PrivilegeDiscountMessage } from './messages'
import type { PrivilegeCardRecord } from './welfareRecords'

/** Supreme tiers, from the lowest. */
const TIERS = [6, 7, 8, 9, 10, 11]
const [DAILY, PERPETUAL] = [0, 1]
/** Cards on the privilege page; the red dot checks only these. */
const SHOWN = 4
const [HELD, LAPSED] = [1, 2]

/** Cards and supreme tiers that grant privileges. */
export class Privileges extends EventDispatcherBase {
  readonly privilegeDataList = new Map<number, PrivilegeCardRecord>()
  /** End of the perpetual card's discount. */
  privilegeDiscountEndTime = 0
  /** The tier whose award of the day was taken, -1 = none. */
  dailyRewardType = -1

  receivePrivilegeInfo({ cards }: Infer<typeof PrivilegeCardsMessage>): void {
    for (const card of cards) this.privilegeDataList.set(card.type, card)
    this.event(EventType.Privilege_Info_Update)
  }

  receivePrivilegeDiscount({ endTime }: Infer<typeof PrivilegeDiscountMessage>): void {
    this.privilegeDiscountEndTime = endTime
    this.event(EventType.Privilege_Disount)
  }

  receiveSupremePrivilegeGet(type: number): void {
    this.dailyRewardType = type
    this.event(EventType.DailyAttendance_Info)
  }

  getPrivilegeDataByType(type: number): PrivilegeCardRecord | undefined {
    return this.privilegeDataList.get(type)
  }

  hasPrivilege(type: number): boolean {
    const card = this.privilegeDataList.get(type)
    if (!card) return false
    return type === PERPETUAL ? card.validDate === 0 : card.validDate > now()
  }

  /** 1 = the award of the day was taken. */
  getPrivilegeState(type: number): number {
    const card = this.privilegeDataList.get(type)
    return card && !isAwardOpen(card) && (type === PERPETUAL || card.validDate > now()) ? 1 : -1
  }

  getPrivilegeRed(): boolean {
    if (!isSystemOpen(P.exclusivePrivilegePanel)) return false
    return configHub.privilegeCardTemplateList
      .getList()
      .slice(0, SHOWN)
      .some(({ type }) => {
        const card = this.privilegeDataList.get(type)
        return !!card && isAwardOpen(card) && (type === DAILY || type === PERPETUAL || card.validDate > now())
      })
  }

  isShowPrivilegeIcon(): boolean {
    return this.privilegeDiscountEndTime > now() && !this.hasPrivilege(PERPETUAL)
  }

  privilegeIsCanShow(): boolean {
    return !isInIosReview() && isSystemOpen(P.exclusivePrivilegePanel)
  }

  // Supreme tiers: state 1 held, 2 lapsed, 0 never held

  /** The highest tier that the player has or had; `index` counts from 0. */
  getSupremePrivilegeState(): { type: number; state: number; index: number } {
    const index = TIERS.findLastIndex(tier => this.privilegeDataList.has(tier))
    return index < 0 ? { type: TIERS[0], state: 0, index: 0 } : { type: TIERS[index], state: this.stateOf(TIERS[index]), index }
  }

  /** Whether a tier with the privilege is held; `index` is the lowest one that grants it, from 1. */
  getSupremePrivilegeIdx(privilegeId: number): { state: number; index: number } {
    const grants = (tier: number) =>
      configHub.privilegeCardTemplateList.getListByType(tier)?.privileges.includes(privilegeId) ?? false
    const highest = TIERS.findLast(tier => grants(tier) && this.privilegeDataList.has(tier))
    return { state: highest === undefined ? 0 : this.stateOf(highest), index: TIERS.findIndex(grants) + 1 }
  }

  getSupremePrivilegeRed(): boolean {
    const { type, state } = this.getSupremePrivilegeState()
    const card = this.privilegeDataList.get(type)
    return state === HELD && !!card && card.validDate > now() && isAwardOpen(card)
  }

  getDalityRewardState(): number {
    return this.dailyRewardType
  }

  getSupremePrivileArr(): readonly number[] {
    return TIERS
  }

  getSupremePrivilegeEndType(): number {
    return TIERS[TIERS.length - 1]
  }

  setSupremePrivilegeRed(): void {
    AlertType.saveAlert(AlertType.SupremePrivilege_Red)
    this.event(EventType.SupremePrivilege_AlertRed_Update)
  }

  clear(): void {
    this.privilegeDataList.clear()
    this.privilegeDiscountEndTime = 0
    this.dailyRewardType = -1
  }

  private stateOf(tier: number): number {
    return this.hasPrivilege(tier) ? HELD : LAPSED
  }
}

/** The award of the server's day can be claimed. */
export const isAwardOpen = ({ dailyAward }: PrivilegeCardRecord) =>
  dailyAward === 0 || dataHub.systemDateInfo.getBetweenTimeDay(dailyAward, now()) > 0
