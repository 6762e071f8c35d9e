import { ItemId, PayType } from '#config/items/itemId.table'
import { oneOf } from '#core/math/random'
import { MORE_FRIENDS } from '#features/social/friends/friendInfo'
import * as M from '#features/social/friends/messages'
import { configHub } from '#hubs'
import { RedDotPair } from '#state/redDotPair.table'
import { bits, type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { inParts } from '../../game/wire'
import { give, pay } from '../gear/bag'
import { profile } from '../profile/player'
import { counted } from '../profile/taskCounts'
import { rankedClubs } from './clubs'
import { neighbourOf, sociableOf } from './neighbours'
import { otherRole, personOf } from './people'

const [NOTHING, WAITS, CLAIMED] = [0, 1, 2]
const SHOWN = 10
const REFRESH_TIME = 1800
/** No neighbour sends a friend request while this many wait for an answer. */
const MOST_APPLICANTS = 5
/** Neighbours whose `zeal` is above this value send a gift every day. */
const GENEROUS = 0.4
const LIST_FULL = '好友数量已达上限'
const OTHER_FULL = '对方的好友数量已达上限'
const REQUEST_SENT = '好友申请已发送'
/** Requests of other players that wait for an answer; a new one takes the place of the oldest. */
const MOST_REQUESTS = 50

const state = playerState('friends', player => {
  const some = sociableOf(player).filter((_, i) => i % 7 === 3)
  return {
    /** For each friend: the gift received today, and whether the player has sent one. */
    friends: Object.fromEntries((player.veteran ? some.slice(0, 5) : []).map(({ id, zeal }) => [id, record(zeal > GENEROUS)])),
    /** Former friends. They give no second gift on the same day, and a client that was away may still list them. */
    former: {} as Record<number, ReturnType<typeof record>>,
    /** Number of gifts claimed today. */
    claimed: 0,
    applicants: player.veteran ? some.slice(5, 7).map(({ id }) => id) : [],
    recommended: [] as number[],
    /** Number of free refreshes used, and when the next one is restored. */
    refreshes: 0,
    refreshTime: 0,
  }
})

const record = (hasGift: boolean) => ({ gift: hasGift ? WAITS : NOTHING, isGiven: 0 })

/** A friend's record at the start of a day. Neighbours give at once, players when they like. */
const fresh = (player: Player, id: number) => record((neighbourOf(player, id)?.zeal ?? 0) > GENEROUS)

/** Neighbours and players in the format of the friend lists. */
function people(player: Player, ids: readonly number[]) {
  const clubs = rankedClubs(player)
  return ids.map(userId => {
    const person = personOf(player, userId)
    const club = clubs.find(({ members }) => members[userId])
    return {
      userId,
      nick: person.nick,
      headId: person.headId,
      headFameId: person.headKuang,
      serverId: person.serverId,
      level: person.level,
      jieshu: person.stage,
      sex: person.sex,
      gate: person.gate,
      fight: person.fight,
      vip: person.vipLevel,
      clubId: club?.id ?? 0,
      clubName: club?.name ?? '',
      lastOnlineTime: person.seen,
    }
  })
}

const idsOf = (player: Player) => Object.keys(state(player).friends).map(Number)

function tellFriends(player: Player, ids = idsOf(player)): void {
  const { friends } = state(player)
  const told = people(player, ids).map(friend => ({
    ...friend,
    myGiftState: friends[friend.userId].gift,
    giftSendState: friends[friend.userId].isGiven,
  }))
  for (const players of inParts(told)) player.send(M.FriendsMessage, { players })
}

const tellApplicants = (player: Player) => player.send(M.ApplicantsMessage, { players: people(player, state(player).applicants) })
const tellRecommended = (player: Player) =>
  player.send(M.RecommendedMessage, { players: people(player, state(player).recommended) })

/** Restores free refreshes one by one, up to the present time. */
function restoreRefreshes(player: Player): void {
  const contacts = state(player)
  while (contacts.refreshTime && contacts.refreshTime <= player.server.clock.seconds) {
    contacts.refreshes--
    contacts.refreshTime = contacts.refreshes > 0 ? contacts.refreshTime + REFRESH_TIME : 0
  }
}

function tellRefreshes(player: Player): void {
  restoreRefreshes(player)
  const { refreshes, refreshTime } = state(player)
  player.send(M.RefreshesMessage, { freeCount: refreshes, freeRefreshTime: refreshTime })
}

const mostFriends = (player: Player) => configHub.vipTemplateList.getPrivilegeCountByType(MORE_FRIENDS, profile(player).vipLevel)
/** Number of friends that the player can still add. */
const roomFor = (player: Player) => Math.max(mostFriends(player) - idsOf(player).length, 0)

function strangers(player: Player) {
  const { friends, applicants } = state(player)
  return sociableOf(player).filter(({ id }) => !friends[id] && !applicants.includes(id))
}

function recommend(player: Player): void {
  const free = strangers(player)
  const from = Math.floor(player.server.random() * free.length)
  state(player).recommended = Array.from({ length: Math.min(SHOWN, free.length) }, (_, i) => free[(from + i) % free.length].id)
  tellRecommended(player)
}

function refresh(player: Player): void {
  const contacts = state(player)
  const { freeCount, useMoneyCount } = configHub.conditionTemplateList.getFriendParams()
  restoreRefreshes(player)
  if (contacts.refreshes < freeCount) {
    contacts.refreshes++
    contacts.refreshTime ||= player.server.clock.seconds + REFRESH_TIME
  } else if (!pay(player, PayType.Gold, useMoneyCount)) return
  tellRefreshes(player)
  recommend(player)
}

/** Adds friends to the player's list, which settles their requests. */
function enter(player: Player, userIds: number[]): void {
  const contacts = state(player)
  for (const id of userIds) contacts.friends[id] = contacts.former[id] ?? fresh(player, id)
  tellFriends(player, userIds)
  if (!contacts.applicants.some(id => contacts.friends[id])) return
  contacts.applicants = contacts.applicants.filter(id => !contacts.friends[id])
  tellApplicants(player)
}

/** Adds as many of them as both friend lists have room for. The requests of the others stay. */
function befriend(player: Player, userIds: readonly number[]): void {
  const strangers = userIds.filter(id => !state(player).friends[id] && (neighbourOf(player, id) || otherRole(player, id)))
  const room = roomFor(player)
  const free = strangers.filter(id => {
    const other = otherRole(player, id)
    return !other || roomFor(other) > 0
  })
  const added = free.slice(0, room)
  const reason = added.length === room ? LIST_FULL : OTHER_FULL
  if (added.length === 0 && strangers.length > 0) refuse(reason)
  if (added.length > 0) enter(player, added)
  for (const id of added) {
    const other = otherRole(player, id)
    if (other) enter(other, [player.id])
  }
  if (added.length < strangers.length) player.float(reason)
}

/** Another player decides himself, unless he has asked too. */
function askPlayer(player: Player, other: Player): void {
  if (roomFor(player) === 0) refuse(LIST_FULL)
  const { applicants } = state(other)
  if (!applicants.includes(player.id)) {
    state(other).applicants = [...applicants, player.id].slice(-MOST_REQUESTS)
    tellApplicants(other)
  }
  player.float(REQUEST_SENT)
}

function part(player: Player, userId: number): void {
  const contacts = state(player)
  if (contacts.friends[userId]) contacts.former[userId] = contacts.friends[userId]
  delete contacts.friends[userId]
  player.send(M.FriendGoneMessage, { userId })
}

/** Sends friend requests. The players leave the list at once, so a message has to say that the requests are on their way. */
function ask(player: Player, userIds: readonly number[]): void {
  const hasRoom = userIds.length <= roomFor(player)
  befriend(player, userIds)
  if (hasRoom) player.float(REQUEST_SENT)
}

function answer(player: Player, userIds: readonly number[], isAccepted: boolean): void {
  const contacts = state(player)
  if (isAccepted)
    befriend(
      player,
      userIds.filter(id => contacts.applicants.includes(id)),
    )
  else contacts.applicants = contacts.applicants.filter(id => !userIds.includes(id))
}

// Gifts

function giveTo(player: Player, userId: number): boolean {
  const friend = state(player).friends[userId]
  if (!friend || friend.isGiven) return false
  friend.isGiven = 1
  counted(player, 'friendGifts')
  const other = otherRole(player, userId)
  if (other) receive(other, player.id)
  return true
}

function receive(player: Player, userId: number): void {
  const friend = state(player).friends[userId]
  if (!friend) return
  friend.gift = WAITS
  player.send(M.GiftCameMessage, { userId })
}

/** In a day, a full list brings yesterday's gifts and today's. Who exchanges his friends gets no more. */
const giftsLeft = (player: Player) => Math.max(2 * mostFriends(player) - state(player).claimed, 0)

/** Returns how many gifts were claimed. Those beyond the limit wait. */
function claimFrom(player: Player, userIds: readonly number[]): number {
  const contacts = state(player)
  const waiting = userIds.filter(id => contacts.friends[id]?.gift === WAITS)
  const claimed = waiting.slice(0, giftsLeft(player))
  for (const id of claimed) contacts.friends[id].gift = CLAIMED
  contacts.claimed += claimed.length
  const count = claimed.length * configHub.conditionTemplateList.getFriendParams().getGiftCount
  if (count > 0) give(player, [{ itemId: ItemId.MONEY_ITEMID_GOLD, count }], 0)
  if (claimed.length < waiting.length) player.float(Reason.noTries)
  return claimed.length
}

/** Neighbours accept friend requests at once and send small gifts; other players answer and give themselves. */
export const friendFeature: Feature = {
  login: {
    social(player) {
      const { friends, former } = state(player)
      for (const userId of Object.keys(former).map(Number)) if (!friends[userId]) player.send(M.FriendGoneMessage, { userId })
      tellFriends(player)
      tellApplicants(player)
      tellRefreshes(player)
    },
  },
  requests: [
    on(M.FriendsRequest, player => tellFriends(player)),
    on(M.ApplicantsRequest, tellApplicants),
    on(M.RecommendedRequest, player => {
      if (state(player).recommended.length === 0) recommend(player)
      else tellRecommended(player)
      tellRefreshes(player)
    }),
    on(M.RefreshRecommendedRequest, refresh),
    on(M.DropRecommendedRequest, (player, { userId }) => {
      state(player).recommended = state(player).recommended.filter(id => id !== userId)
    }),
    on(M.AddFriendRequest, (player, { userId }) => {
      if (state(player).friends[userId]) refuse('你们已经是好友了')
      const other = otherRole(player, userId)
      if (!other && !neighbourOf(player, userId)) refuse('找不到这名玩家')
      if (other && !state(player).applicants.includes(userId)) askPlayer(player, other)
      else ask(player, [userId])
    }),
    on(M.AddAllRequest, player => {
      ask(player, state(player).recommended)
      recommend(player)
    }),
    on(M.AnswerRequest, (player, { userId, answer: accept }) => {
      answer(player, [userId], accept === 1)
      player.send(M.ApplicantGoneMessage, { userId })
    }),
    on(M.AnswerAllRequest, (player, { answer: accept }) => {
      const before = state(player).applicants
      answer(player, before, accept === 1)
      player.send(M.AnsweredMessage, { userIds: before.filter(id => !state(player).applicants.includes(id)) })
    }),
    on(M.DeleteFriendRequest, (player, { userId }) => {
      part(player, userId)
      const other = otherRole(player, userId)
      if (other && state(other).friends[player.id]) part(other, player.id)
    }),
    on(M.GiveGiftRequest, (player, { userId }) => {
      if (!state(player).friends[userId]) refuse('你们已经不是好友了')
      if (!giveTo(player, userId)) refuse('今天已经赠送过了')
      player.send(M.GiftGivenMessage, { userId })
    }),
    on(M.ClaimGiftRequest, (player, { userId }) => {
      if (state(player).friends[userId]?.gift !== WAITS) refuse(Reason.nothingToClaim)
      if (claimFrom(player, [userId]) > 0) player.send(M.GiftClaimedMessage, { userId })
    }),
    on(M.AllGiftsRequest, player => {
      const ids = idsOf(player)
      for (const id of ids) giveTo(player, id)
      claimFrom(player, ids)
      const { friends } = state(player)
      const told = ids.map(userId => ({ userId, myGiftState: friends[userId].gift, giftSendState: friends[userId].isGiven }))
      for (const part of inParts(told)) player.send(M.AllGiftsMessage, { friends: part })
    }),
    on(M.RecommendedClosedRequest),
    on(M.FriendsClosedRequest),
  ],
  acts: {
    gift(player, random) {
      const { friends } = state(player)
      const userId = oneOf(
        random,
        idsOf(player).filter(id => friends[id].gift === NOTHING && neighbourOf(player, id)),
      )
      if (userId) receive(player, userId)
    },
    friendRequest(player, random) {
      const { applicants } = state(player)
      if (applicants.length >= MOST_APPLICANTS) return
      applicants.push(oneOf(random, strangers(player)).id)
      tellApplicants(player)
    },
  },
  redDots(player) {
    const hasGift = giftsLeft(player) > 0 && Object.values(state(player).friends).some(({ gift }) => gift === WAITS)
    return [[RedDotPair.friends, bits(hasGift, state(player).applicants.length > 0)]]
  },
  newDay(player) {
    const contacts = state(player)
    contacts.claimed = 0
    // A gift waits until it is taken: it may have come last night, or today before this player did.
    for (const records of [contacts.friends, contacts.former])
      for (const id of Object.keys(records).map(Number))
        records[id] = records[id].gift === WAITS ? record(true) : fresh(player, id)
    tellFriends(player)
  },
}
