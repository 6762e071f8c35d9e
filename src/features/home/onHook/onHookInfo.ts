import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { uptime } from '#core/time/systemDateInfo'
import { FriendHelpInfo } from './friendHelpInfo'
import type { OnHookAwardsMessage, OnHookFriendHelpMessage, OnHookInfoMessage } from './messages'

const FRIENDS = 6
/** The award state in which the maximum is reached and nothing more is earned. */
const FULL = 4
/** Sorts after all orders that the server sends. */
const LAST = Number.MAX_VALUE

/** Idle rewards. Times are in seconds. The server counts them; screens continue from the last value it sent. */
export class OnHookInfo extends EventDispatcherBase {
  private serverTime = 0
  /** The highest bought extension of the idle time. */
  private buyId = 0
  private maxTime = 0
  private awards: [itemId: number, count: number][] | null = null
  private awardState = 0
  private isFull = false
  /** When the panel was opened. */
  private openTime = 0
  private remainingTime = 0
  private friends: FriendHelpInfo[] | null = null

  isOpen(showTip = false): boolean {
    return isSystemOpen(PanelId.onHookPanel, showTip)
  }

  updateInfo({ hookTime, buyId, maxTime }: Infer<typeof OnHookInfoMessage>): void {
    // Fired before the new times are stored, since listeners compare them with the old ones.
    if (buyId > this.buyId) this.event(EventType.OnHook_Time_Up)
    this.serverTime = hookTime
    this.buyId = buyId
    this.maxTime = maxTime
    this.isFull = hookTime >= maxTime
    this.event(EventType.OnHook_Info)
  }

  updateAwards({ awards }: Infer<typeof OnHookAwardsMessage>): void {
    this.awards = awards.map(({ itemId, count }) => [itemId, count])
    this.event(EventType.OnHook_Awards)
  }

  sendAwardState(state: number): void {
    this.awardState = state
    this.isFull = state === FULL
    this.event(EventType.OnHook_AwardState)
  }

  setHookCountTime(seconds: number): void {
    this.remainingTime = seconds
    this.event(EventType.OnHook_RemainCountTime)
  }

  /** Fills the places with friends. Friends without a place are ignored. */
  updateFriendHelpInfo({ friends }: Infer<typeof OnHookFriendHelpMessage>): void {
    const empty = this.getFriendHelpList().filter(place => place.isNone())
    friends.slice(0, empty.length).forEach((friend, i) => {
      empty[i].fill(friend)
    })
    this.event(EventType.OnHook_FriendHelp)
  }

  openPanel(open: boolean): void {
    if (open) this.openTime = uptime()
  }

  getOpenHookTime(): number {
    return uptime() - this.openTime
  }

  getServerHookTime(): number {
    return this.serverTime
  }

  getMaxHookTime(): number {
    return this.maxTime
  }

  getBuyId(): number {
    return this.buyId
  }

  getAwardList(): [itemId: number, count: number][] | null {
    return this.awards
  }

  /** The award state, 1 to 4. */
  getAwardState(): number {
    return this.awardState || 1
  }

  isMaxAward(): boolean {
    return this.isFull
  }

  getHookCountTime(): number {
    return this.remainingTime
  }

  /** In the order that the server sends; places that were never used come last. */
  getFriendHelpList(): FriendHelpInfo[] {
    this.friends ??= Array.from({ length: FRIENDS }, () => new FriendHelpInfo())
    return this.friends.sort((a, b) => (a.order ?? LAST) - (b.order ?? LAST))
  }

  getFriendHelpCount(): number {
    return this.getFriendHelpList().filter(place => !place.isNone()).length
  }

  resetFriendHelpList(): void {
    for (const place of this.getFriendHelpList()) place.reset()
  }

  clear(): void {
    clearFields(this)
  }
}
