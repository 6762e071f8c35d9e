import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'

const SLOTS = 3

/** Three slots of ten draws each. At each reward gate the player can keep one slot. */
export class CustomTenDrawInfo extends EventDispatcherBase {
  /** Undefined until the server has sent it. */
  private _curGate: number | undefined
  private _drawList: ItemInfo[][] = emptySlots()
  private _isGetReward = false
  private _isRed = false

  updateInfo(gate: number, slots: ItemInfo[][], claimed: boolean): void {
    this._curGate = gate
    this._drawList = slots
    this._isGetReward = claimed
    if (claimed && this.climb()) this._isGetReward = false
    this.changed()
  }

  updateReward(gate: number, slot: number, items: ItemInfo[]): void {
    this._curGate = gate
    if (slot >= 0 && slot < SLOTS) this._drawList[slot] = items
    this.changed()
  }

  onReceiveDrawResult(items: ItemInfo[], heroes: (HeroItemInfo | null)[]): void {
    dataHub.gains.show({ arr: items, type: 2, heroList: heroes })
    this._drawList = emptySlots()
    if (!this.climb()) this._isGetReward = true
    this.changed()
  }

  getDrawList(slot: number): ItemInfo[] | undefined {
    return this._drawList[slot]
  }

  isAllDraw(): boolean {
    return this._drawList.every(items => items.length > 0)
  }

  getCurGate(): number {
    return this._curGate ?? 0
  }

  getIsGetReward(): boolean {
    return this._isGetReward
  }

  /** The next gate at which a slot can be kept. */
  getNextGetRewardGate(): number {
    const gates = this.gates
    const place = gates.findIndex(gate => gate >= this.getCurGate())
    if (place < 0) return gates[0] ?? 0
    return this._isGetReward ? (gates[place + 1] ?? gates[place]) : gates[place]
  }

  isOpen(): boolean {
    return !isInIosReview() && isSystemOpen(PanelId.customTenDrawPanel) && !this.isOver()
  }

  isCanGetReward(): boolean {
    if (this._curGate === undefined || this.isOver()) return false
    return dataHub.selfPlayerInfo.currentGateId >= this.getNextGetRewardGate()
  }

  checkTenRedDot(): void {
    this.setTenDrawRedDot(this.isCanGetReward())
  }

  setTenDrawRedDot(isRed: boolean): void {
    this._isRed = isRed
    this.event(EventType.CustomTenDraw_RedDot)
  }

  getTenDrawRedDot(): boolean {
    return this._isRed
  }

  clear(): void {
    clearFields(this)
  }

  private get gates(): number[] {
    return configHub.customTenDrawTemplateList.getGateList()
  }

  /** Whether the reward of the last gate was claimed. */
  private isOver(): boolean {
    return this._isGetReward && this.getCurGate() >= (this.gates.at(-1) ?? 0)
  }

  /** Moves on to the next reward gate; returns false if there is none. */
  private climb(): boolean {
    const nextGate = this.gates.find(gate => gate > this.getCurGate())
    if (nextGate !== undefined) this._curGate = nextGate
    return nextGate !== undefined
  }

  private changed(): void {
    this.event(EventType.CustomTenDraw_Info)
    this.checkTenRedDot()
  }
}

const emptySlots = (): ItemInfo[][] => Array.from({ length: SLOTS }, () => [])
