import {
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  notice,
  purchase,
  question,
  string,
  toServer,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const player = {
  userId: int64,
  nick: string,
  headId: int32,
  headFameId: int32,
  serverId: int32,
  level: int32,
  jieshu: int16,
  sex: int8,
  gate: int32,
  fight: int64,
  vip: int8,
  clubId: int64,
  clubName: string,
}
/** `myGiftState`: 0 = no gift, 1 = can be claimed, 2 = claimed. `giftSendState`: 1 = the player has sent a gift. */
const gifts = { myGiftState: int8, giftSendState: int8 }
/** In seconds of server time; 0 = online now. */
const seen = { lastOnlineTime: moment }
const userId = { userId: int64 }
/** 1 = accept, 0 = refuse. */
const answer = int8

export const FriendsRequest = question(M.PLAYER_FRIEND_LIST, {})
export const FriendsMessage = fromServer(M.PLAYER_FRIEND_LIST, { players: list(int8, { ...player, ...gifts, ...seen }) })
export const RecommendedRequest = question(M.PLAYER_FRIEND_SEARCH, {})
export const RecommendedMessage = fromServer(M.PLAYER_FRIEND_SEARCH, { players: list(int8, { ...player, ...seen }) })
export const RefreshRecommendedRequest = purchase(M.PLAYER_FRIEND_REQUIRE, {})
/** Number of free refreshes used, and when the next one is restored in seconds of server time. */
export const RefreshesMessage = fromServer(M.PLAYER_FRIEND_REQUIRE, { freeCount: int8, freeRefreshTime: moment })
export const ApplicantsRequest = question(M.PLAYER_FRIEND_APPLY_LIST, {})
export const ApplicantsMessage = fromServer(M.PLAYER_FRIEND_APPLY_LIST, { players: list(int8, { ...player, ...seen }) })
export const ApplicantGoneMessage = fromServer(M.PLAYER_FRIEND_APPLY_DELETE, userId)

export const AddFriendRequest = toServer(M.PLAYER_FRIEND_APPLY, userId)
export const AddAllRequest = toServer(M.PLAYER_FRIEND_ONEKEY, {})
export const AnswerRequest = toServer(M.PLAYER_FRIEND_ANSWER, { ...userId, answer })
export const AnswerAllRequest = toServer(M.PLAYER_FRIEND_ANSWER_BATCH, { answer })
export const AnsweredMessage = fromServer(M.PLAYER_FRIEND_ANSWER_BATCH, { userIds: list(int8, int64) })
export const DeleteFriendRequest = toServer(M.PLAYER_FRIEND_DELETE, userId)
export const FriendGoneMessage = fromServer(M.PLAYER_FRIEND_DELETE, userId)
export const DropRecommendedRequest = notice(M.PLAYER_RECOMMAND_REMOVE, userId)

export const GiveGiftRequest = toServer(M.PLAYER_FRIEND_SEND_GIFT, userId)
export const GiftGivenMessage = fromServer(M.PLAYER_FRIEND_SEND_GIFT, userId)
export const GiftCameMessage = fromServer(M.PLAYER_FRIEND_RECV_GIFT, userId)
export const ClaimGiftRequest = toServer(M.PLAYER_FRIEND_GET_GIFT, userId)
export const GiftClaimedMessage = fromServer(M.PLAYER_FRIEND_GET_GIFT, userId)
/** Sends a gift to all friends and claims all gifts. */
export const AllGiftsRequest = toServer(M.PLAYER_FRIEND_BATCGIFT, {})
export const AllGiftsMessage = fromServer(M.PLAYER_FRIEND_BATCGIFT, { friends: list(int8, { ...userId, ...gifts }) })

export const RecommendedClosedRequest = notice(M.PLAYER_FRIEND_SEARCCLOSE_UI, {})
export const FriendsClosedRequest = notice(M.PLAYER_FRIEND_CLOSE_UI, {})
