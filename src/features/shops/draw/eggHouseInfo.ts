import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { EggFindMessage, EggInfoMessage, EggProgressMessage } from './messages'

/** Eggs that are opened for prizes, and the ring that each egg fills. */
export class EggHouseInfo extends EventDispatcherBase {
  readonly SILVER_FIND_TYPE = 7
  readonly GOLD_FIND_TYPE = 8
  /** The most eggs that can be opened at once. */
  readonly singleUseMaxCount = 50
  /** The red dot is lit from this many eggs of a kind on. */
  readonly showRedCount = 10

  hasFreeCount = 0
  /** When a silver egg is free, in seconds of server time; 0 = now, -1 = not yet known. */
  freeTime = -1
  expValue = 0
  /** How many times the full ring was claimed. */
  getExpLevel = 0
  maxAwardTimes = 0
  /** Lit by the server's red dots. It goes out when the player looks, or when the server tells when an egg is free. */
  loginRedDot = false
  /** The kind of egg that is being opened, 0 = none. */
  curFindType = 0

  updateInfo({ freeCount, freeTime }: Infer<typeof EggInfoMessage>): void {
    this.hasFreeCount = freeCount
    this.freeTime = freeTime
    this.loginRedDot = false
    this.event(EventType.EggHouse_Info_Update)
  }

  updateProgress({ exp, level }: Infer<typeof EggProgressMessage>): void {
    this.expValue = exp
    this.getExpLevel = level
    this.event(EventType.EggHouse_Info_Update)
  }

  updateFind({ kind, items }: Infer<typeof EggFindMessage>): void {
    const arr = items.map(({ item }) => {
      const found = new ItemInfo()
      found.parserBytes(item)
      return found
    })
    dataHub.gains.show({ arr, type: kind === 0 ? 0 : 2, findType: this.curFindType })
  }

  updateMaxAwardTims(times: number): void {
    this.maxAwardTimes = times
    this.event(EventType.EggHouse_Info_Update)
  }

  getItemCountByFindType(findType: number): number {
    const egg = { [this.SILVER_FIND_TYPE]: ItemId.SILVEREGG_TEMPLATE_ID, [this.GOLD_FIND_TYPE]: ItemId.GLODEGG_TEMPLATE_ID }[
      findType
    ]
    return egg ? dataHub.itemInfoList.getItemCount(egg) : 0
  }

  isFree(findType: number, count: number): boolean {
    return this.freeTime === 0 && findType === this.SILVER_FIND_TYPE && count === 1
  }

  isOpenIcon(): boolean {
    return isSystemOpen(PanelId.eggHousePanel)
  }

  setRedDot(isRed: boolean): void {
    this.loginRedDot = isRed
    this.event(EventType.Common_RedDot_Update)
  }

  clear(): void {
    clearFields(this)
  }
}
