/*
 * Holds the player's secret realm state and tells listeners when it changes. The message sender
 * hands each server message to one of the `onUpdate` methods, which write the fields first and
 * then send an event, so a listener reads the new values. The getters derive the next floor, its
 * table row and the end of the lock from those fields. Nothing here asks the server or counts time
 * by itself.
 */
import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { managerHub } from '#hubs'
import { numberedItems } from '#state/itemInfo'
import type * as M from './messages'
import { REALM_BASE, RealmLock, realmRow, realmRowId } from './realmRules'
import type { ShiKongMingJingTemplateInfo } from './shiKongMingJingTemplateList'

/** The first player of the server to pass a floor; `passDate` is in milliseconds. */
type ShiKongMiJingFirstPassRecord = Omit<Infer<typeof M.FirstPassMessage>['passes'][number], 'floorId' | 'time'> & {
  passDate: number
}

/** The player's way through the secret realm. */
export class ShiKongMiJingInfo extends EventDispatcherBase {
  /** The highest passed floor. */
  id = 0
  /**
   * Time of the failure that the lock counts from, in seconds; it has meaning for the lock only
   * once `failureTimes` reaches the limit.
   */
  failureTimeData = 0
  failureTimes = 0
  readonly maxFloorNum = REALM_BASE
  /** Floors whose first-pass award was claimed. */
  firstPassIdList: number[] = []
  /**
   * Keyed by floor number; a floor missing here has no known first pass.
   */
  readonly firstPassList = new Map<number, ShiKongMiJingFirstPassRecord>()
  readonly rankType = 21
  /** Whether the player has opened the realm since the log-in. */
  firstOpenPanel = false
  /** Awards of the last fight. */
  awardList: ReturnType<typeof numberedItems> | null = null

  onUpdateInfo({ claimed, ...state }: Infer<typeof M.SecretRealmMessage>): void {
    this.updateState(state)
    // Claimed floors are added to those already held. A floor may stand in the list twice, which
    // does no harm as the list is only searched.
    this.firstPassIdList.push(...claimed)
    this.event(EventType.ShikongMiJing_Info)
  }

  /**
   * The result itself is dropped, since floor and failure count already tell the outcome. Without
   * awards `awardList` becomes the conversion of an empty list, whereas null means that no fight
   * has been reported.
   */
  onUpdateFight({ result: _, awards = [], ...state }: Infer<typeof M.SecretRealmFightMessage>): void {
    this.updateState(state)
    this.awardList = numberedItems(awards)
    managerHub.redDotManager.changePopCount(RedDot.shiKongMiJingTodayFight, 0)
    this.event(EventType.ShikongMiJing_Result)
  }

  onUpdateFirstPass({ passes }: Infer<typeof M.FirstPassMessage>): void {
    // The server counts in seconds and the record in milliseconds, so 1000 becomes 1000000. The
    // floor moves into the key, and a later message about the same floor replaces the record.
    for (const { floorId, time, ...player } of passes) this.firstPassList.set(floorId, { ...player, passDate: time * 1000 })
    this.event(EventType.ShikongMiJing_FirstPass)
  }

  onUpdateFirstPassAward({ floorId }: Infer<typeof M.FirstPassAwardMessage>): void {
    this.firstPassIdList.push(floorId)
    this.event(EventType.ShikongMiJing_FirstPassAward)
  }

  /**
   * Brings the floor alone, so the failure fields and with them the lock stay as they were.
   */
  onUpdateSelf({ floorId }: Infer<typeof M.SecretRealmSelfMessage>): void {
    this.id = floorId
    this.event(EventType.ShikongMiJing_Info)
  }

  getCurFloorId(): number {
    return this.id
  }

  /**
   * Not capped at the last floor. Whether that floor exists is told by `getNextTempInfo`, which is
   * null past the end.
   */
  getNextFloorId(): number {
    return this.id + 1
  }

  getTrueId(floor: number): number | undefined {
    return realmRowId(floor)
  }

  getCurTempInfo(): ShiKongMingJingTemplateInfo | null {
    return realmRow(this.getCurFloorId())
  }

  getNextTempInfo(): ShiKongMingJingTemplateInfo | null {
    return realmRow(this.getNextFloorId())
  }

  getNextTrueId(): number | undefined {
    return this.getTrueId(this.getNextFloorId())
  }

  getFirstPassInfo(floor: number): ShiKongMiJingFirstPassRecord | undefined {
    return this.firstPassList.get(floor)
  }

  getFirstPassIsAward(floor: number): boolean {
    return this.firstPassIdList.includes(floor)
  }

  /** When the player may fight again, in seconds of server time; undefined while the realm is not closed. */
  getOpenFightTime(): number | undefined {
    // The time returned may already be past, because the failure count does not fall by itself;
    // callers have to compare it with the present time.
    return this.failureTimes < RealmLock.mostFailures ? undefined : this.failureTimeData + RealmLock.rest
  }

  clear(): void {
    clearFields(this)
  }

  /**
   * Replaces all three values and sends no event, so that each caller can finish its own fields
   * before it informs the listeners.
   */
  private updateState({
    floorId,
    failureTime,
    failureTimes,
  }: {
    floorId: number
    failureTime: number
    failureTimes: number
  }): void {
    this.id = floorId
    this.failureTimeData = failureTime
    this.failureTimes = failureTimes
  }
}
