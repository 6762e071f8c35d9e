import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { platform } from '#core/platform'
import { recordOf, setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { DAY_SEC, HOUR_SEC, MINUTE_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { HEARTBEAT } from '#engine/waits'
import { configHub, dataHub, managerHub } from '#hubs'
import { SocialText } from '../socialText.table'
import type * as M from './messages'

type Told = Infer<typeof M.RecommendedMessage>['players'][number]

/** The privilege type that allows more friends. */
export const MORE_FRIENDS = 6
const [GIFT, REQUEST] = [1, 2]
const [WAITS, CLAIMED] = [1, 2]

/** The next action of the gift button in a friend's row. */
export const GiftStep = { none: 0, claim: 1, give: 2, claimed: 3 } as const

/** A player of one of the lists. */
export class FriendItemInfo extends recordOf<Told>() {
  // Only for friends.
  myGiftState?: number
  giftSendState?: number

  getGiftStep(): (typeof GiftStep)[keyof typeof GiftStep] {
    if (this.myGiftState === WAITS) return GiftStep.claim
    if (this.giftSendState === 0) return GiftStep.give
    return this.myGiftState === CLAIMED ? GiftStep.claimed : GiftStep.none
  }
}

/** Friends, players who have sent a request, and recommended players. */
export class FriendInfo extends EventDispatcherBase {
  private readonly _friendList = new Map<number, FriendItemInfo>()
  private _requestList = new Map<number, FriendItemInfo>()
  private _tuijianList = new Map<number, FriendItemInfo>()
  /** Players who were asked since the start of the game and are no friends yet, with the frame time of the request. */
  private readonly _hadAddFriendList = new Map<number, number>()
  /** The id of the player who has asked them. */
  private askerId: number | undefined
  /** Red dots set by the server. */
  private readonly _redMap = new Set<number>()
  /** Number of free refreshes used, and when the next one is restored in seconds of server time. */
  freeCount = 0
  freeRefreshTime = 0

  // What the server tells

  receiveFriendList({ players }: Infer<typeof M.FriendsMessage>): void {
    for (const player of players) {
      this.asked.delete(player.userId)
      setFields(
        getOrMake(this._friendList, player.userId, () => new FriendItemInfo()),
        player,
      )
    }
    this.event(EventType.Firend_UpdateList)
  }

  receiveTuijianList({ players }: Infer<typeof M.RecommendedMessage>): void {
    this._tuijianList = byId(players)
    this.event(EventType.Firend_UpdateList)
  }

  receiveReuqestList({ players }: Infer<typeof M.ApplicantsMessage>): void {
    this._requestList = byId(players)
    this.event(EventType.Firend_UpdateList)
  }

  receiveDeleteFriend(userId: number): void {
    this._friendList.delete(userId)
    this.event(EventType.Firend_UpdateList)
  }

  receiveDeleteRequest(userId: number): void {
    this.receiveBatchAnswer([userId])
  }

  receiveBatchAnswer(userIds: readonly number[]): void {
    for (const userId of userIds) this._requestList.delete(userId)
    this.event(EventType.Firend_UpdateList)
  }

  receiveGiftState(userId: number): void {
    this.updateGifts([{ userId, giftSendState: 1 }])
  }

  receiveRecvGiftState(userId: number): void {
    this.updateGifts([{ userId, myGiftState: WAITS }])
  }

  receiveRecvGiftState2(userId: number): void {
    this.updateGifts([{ userId, myGiftState: CLAIMED }])
  }

  receiveBatchGift({ friends }: Infer<typeof M.AllGiftsMessage>): void {
    this.updateGifts(friends)
  }

  receiveTuijianTimes({ freeCount, freeRefreshTime }: Infer<typeof M.RefreshesMessage>): void {
    this.freeCount = freeCount
    this.freeRefreshTime = freeRefreshTime
    this.event(EventType.Firend_UpdateTime)
  }

  private updateGifts(states: readonly { userId: number; myGiftState?: number; giftSendState?: number }[]): void {
    for (const { userId, myGiftState, giftSendState } of states) {
      const friend = this._friendList.get(userId)
      if (!friend) continue
      friend.myGiftState = myGiftState ?? friend.myGiftState
      friend.giftSendState = giftSendState ?? friend.giftSendState
    }
    this.event(EventType.Firend_UpdateState)
  }

  /** The players of a tab: those who are online come first, then the last ones online, then the strongest. */
  getFriendList(panelId: number): FriendItemInfo[] {
    const time = now()
    const seen = ({ lastOnlineTime }: FriendItemInfo) => {
      const last = lastOnlineTime || time
      return time - last >= DAY_SEC ? DAY_SEC : last
    }
    return [...(this.listOf(panelId)?.values() ?? [])].sort((a, b) => seen(b) - seen(a) || b.fight - a.fight)
  }

  private listOf(panelId: number): Map<number, FriendItemInfo> | undefined {
    if (panelId === PanelId.friendTabView) return this._friendList
    if (panelId === PanelId.friendTuijianView) return this._tuijianList
    return panelId === PanelId.friendRequestTabView ? this._requestList : undefined
  }

  /** Returns 1 for a friend, 2 for a player who was asked, else 0. */
  isFriend(userId: number): number {
    if (this._friendList.has(userId)) return 1
    return this.asked.has(userId) ? 2 : 0
  }

  /** Clears the list when another account has logged in. */
  private get asked(): Map<number, number> {
    const { userId } = dataHub.selfPlayerInfo
    if (userId !== undefined && userId !== this.askerId) {
      this._hadAddFriendList.clear()
      this.askerId = userId
    }
    return this._hadAddFriendList
  }

  addFriend(userId: number): void {
    if (!this.getCanAddFriend()) {
      managerHub.tipsManager.showFloatTip('您添加的好友数量已达上线')
      return
    }
    this.asked.set(userId, platform.frame.realNow)
    managerHub.friendMessageSender.addFriend(userId)
    managerHub.friendMessageSender.sendRemoveTuijian(userId)
    this.removeTuijianFriend(userId)
  }

  /** Forgets the requests that a lost connection may have taken along. Over it, the server was last heard at `aliveAt`. */
  forgetLost(aliveAt: number): void {
    // What the server said last may have set out before the request.
    for (const [userId, time] of this.asked) if (time > aliveAt - HEARTBEAT) this.asked.delete(userId)
    this.event(EventType.Firend_UpdateList)
  }

  removeTuijianFriend(userId: number): void {
    this._tuijianList.delete(userId)
    this.event(EventType.Firend_UpdateList)
  }

  getCanAddFriend(): boolean {
    return this._friendList.size < mostFriends()
  }

  getFriendCount(): string {
    return `${this._friendList.size}/${mostFriends()}`
  }

  getFriendCanGift(): boolean {
    return [...this._friendList.values()].some(friend => friend.giftSendState === 0 || friend.myGiftState === WAITS)
  }

  /** Seconds until the next free refresh is restored. */
  getLeftTime(): number {
    return this.freeRefreshTime - now()
  }

  getFriendAwardRed(): boolean {
    return this._redMap.has(GIFT)
  }

  getRequestRed(): boolean {
    return this._redMap.has(REQUEST) || this._requestList.size > 0
  }

  /** `kind`: 1 = a gift can be claimed, 2 = there is a friend request. */
  updateRedState(kind: number, isRed: boolean): void {
    if (isRed) this._redMap.add(kind)
    else this._redMap.delete(kind)
    this.event(EventType.Common_RedDot_Update)
  }

  getOnlineStateDes(lastOnlineTime: number): string {
    if (lastOnlineTime === 0) return text(SocialText.friendOnline)
    // The client's clock is up to a second behind the server's.
    const away = Math.max(now() - lastOnlineTime, 0)
    if (away > DAY_SEC) return text(SocialText.oneDayAgo)
    const [hours, minutes] = [Math.floor(away / HOUR_SEC), Math.floor((away % HOUR_SEC) / MINUTE_SEC)]
    return hours === 0
      ? UIConst.getColorString(`${minutes}分前`, '#7b4921')
      : text(SocialText.friendHoursMinutesAgo, hours, minutes)
  }

  /** Keeps the sent requests. */
  clear(): void {
    this._friendList.clear()
    this._requestList.clear()
    this._tuijianList.clear()
    this._redMap.clear()
    this.freeCount = 0
    this.freeRefreshTime = 0
  }
}

const byId = (players: readonly Told[]) => new Map(players.map(player => [player.userId, new FriendItemInfo().setData(player)]))
const mostFriends = () => configHub.vipTemplateList.getPrivilegeCountByType(MORE_FRIENDS)
