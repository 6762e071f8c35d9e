import { beforeEach, expect, test, vi } from 'vitest'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { DAY_SEC, HOUR_SEC } from '#core/time/durations'
import { configHub, dataHub } from '#hubs'
import { testHubs } from '#testing/testHubs'
import * as M from './messages'

const now = 10_000_000
let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs()
  vi.spyOn(dataHub.systemDateInfo, 'getSystemTimeSec').mockReturnValue(now)
})

const player = (userId: number, lastOnlineTime = 0, fight = 1) => ({
  userId,
  nick: '',
  headId: 1,
  headFameId: 1,
  serverId: 1,
  level: 1,
  jieshu: 0,
  sex: 1,
  gate: 1,
  fight,
  vip: 0,
  clubId: 0,
  clubName: '',
  myGiftState: 0,
  giftSendState: 1,
  lastOnlineTime,
})

test('a friend who is online comes first, one who has been away for a day last, and power decides among equals', () => {
  const { friendInfo } = dataHub
  const players = [
    player(1, now - 3 * DAY_SEC, 9),
    player(2, now - 10),
    player(3),
    player(4, now - DAY_SEC - HOUR_SEC, 8),
    player(5, 0, 2),
  ]
  hubs.receive(M.FriendsMessage, { players })
  expect(friendInfo.getFriendList(P.friendTabView).map(({ userId }) => userId)).toEqual([5, 3, 2, 1, 4])
  hubs.receive(M.FriendsMessage, { players: [player(1, 0, 0)] })
  expect(friendInfo.getFriendList(P.friendTabView).map(({ userId }) => userId)).toEqual([5, 3, 1, 2, 4])
})

test('a friend who has just left was last seen 0 minutes ago', () => {
  expect(dataHub.friendInfo.getOnlineStateDes(now + 1)).toContain('>0分前<')
})

test('a full list asks nobody, and whom one has asked is remembered', () => {
  const { friendInfo } = dataHub
  const most = vi.spyOn(configHub.vipTemplateList, 'getPrivilegeCountByType').mockReturnValue(1)
  hubs.receive(M.RecommendedMessage, { players: [player(8), player(9)] })
  friendInfo.addFriend(8)
  hubs.receive(M.FriendsMessage, { players: [player(1)] })
  friendInfo.addFriend(9)
  expect(friendInfo.getFriendList(P.friendTuijianView).map(({ userId }) => userId)).toEqual([9])
  expect([1, 8, 9].map(id => friendInfo.isFriend(id))).toEqual([1, 2, 0])
  expect(hubs.sent.map(({ id }) => id)).toEqual([M.AddFriendRequest.id, M.DropRecommendedRequest.id])
  friendInfo.clear()
  expect([1, 8].map(id => friendInfo.isFriend(id))).toEqual([0, 2])
  hubs.receive(M.FriendsMessage, { players: [player(8)] })
  hubs.receive(M.FriendGoneMessage, { userId: 8 })
  const gone = friendInfo.isFriend(8)
  friendInfo.addFriend(8)
  // Each log-in names the former friends again.
  hubs.receive(M.FriendGoneMessage, { userId: 8 })
  expect({ gone, askedAgain: friendInfo.isFriend(8) }).toEqual({ gone: 0, askedAgain: 2 })
  most.mockRestore()
})

test('gifts of strangers change nothing', () => {
  const { friendInfo } = dataHub
  hubs.receive(M.FriendsMessage, { players: [player(1)] })
  hubs.receive(M.GiftCameMessage, { userId: 2 })
  expect(friendInfo.getFriendCanGift()).toBe(false)
  hubs.receive(M.GiftCameMessage, { userId: 1 })
  expect(friendInfo.getFriendCanGift()).toBe(true)
})

test('a request calls until it was answered, even when its notice was seen', () => {
  const { friendInfo } = dataHub
  friendInfo.updateRedState(2, true)
  hubs.receive(M.ApplicantsMessage, { players: [player(3)] })
  friendInfo.updateRedState(2, false)
  expect(hubs.dots(RedDot.friendRequest)).toEqual([1])
  hubs.receive(M.AnsweredMessage, { userIds: [3] })
  expect(hubs.dots(RedDot.friendRequest)).toEqual([1, 0])
})
