/*
 * Keeps the state of the seven-day packs by pack index and derives from it the red dots, the time
 * left and whether the panel is open. A server message is merged into the map first, and only then
 * do two events tell the listeners, so they read the new state.
 */
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { PackState } from '#features/payments/pack/packState'
import { dataHub } from '#hubs'
import type { XinshouTehuiMessage } from './messages'
import { XinshouTehuiGiftData } from './xinshouTehuiGiftData'

const DAYS = 7

/** Packs of an account's first seven days. */
export class XinshouTehuiInfo extends EventDispatcherBase {
  private readonly giftMap = new Map<number, XinshouTehuiGiftData>()

  receiveUpdateInfo({ packs }: Infer<typeof XinshouTehuiMessage>): void {
    // A pack that the message leaves out keeps its earlier state, and a known pack is updated in
    // its existing object.
    for (const { index, buyCount, state } of packs) {
      const gift = this.giftMap.get(index) ?? new XinshouTehuiGiftData()
      gift.setData(index, buyCount, state)
      this.giftMap.set(index, gift)
    }
    this.event(EventType.XinshouTehui_Info)
    this.event(EventType.XinshouTehui_Red)
  }

  /**
   * An unknown pack gives 0, the same value as PackState.toBuy.
   */
  getGiftState(index: number): number {
    return this.giftMap.get(index)?.getState() ?? 0
  }

  /** Whether a pack of the day can be claimed, or the player has never looked at its tab. */
  getTabRed(day: number): boolean {
    for (const gift of this.giftMap.values()) if (gift.buyState === PackState.toClaim && gift.temp?.day === day) return true
    return this.today >= day && AlertType.getnoHadKey(AlertType.Xisnhoutehui + day)
  }

  getRedState(): boolean {
    if (!this.getIsOpen() || !dataHub.wonderActivityInfo.isShowWelfareIcon()) return false
    return Array.from({ length: DAYS }, (_, i) => i + 1).some(day => this.getTabRed(day))
  }

  /** Seconds until the last of the seven days ends. */
  getLeftTime(): number {
    // On day 1 the argument is 7 and on day 7 it is 1. A missing createRoleDay counts as day 0 and
    // gives 8.
    return dataHub.systemDateInfo.midnightIn(DAYS - this.today + 1) - now()
  }

  getIsOpen(): boolean {
    return isSystemOpen(PanelId.xinshouTehuiPanel) && this.getLeftTime() > 0
  }

  clear(): void {
    this.giftMap.clear()
  }

  private get today(): number {
    return dataHub.selfPlayerInfo.createRoleDay ?? 0
  }
}
