import {
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  notice,
  question,
  record,
  string,
  toServer,
  uint8,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Rank types: 1 gates, 2 power, 3 clubs, 4 tower, 5 sailing, 21 secret realm, 30 to 37 the races of a new server.

export const [GATES, POWER, CLUBS] = [1, 2, 3]

const place = { rank: int8, serverId: int32, userId: int64, nick: string, headId: int32, headFrame: int32, level: int16 }
/** For a club these are its emblem, flag and level, and its number of members instead of the sex. */
const player = {
  ...place,
  sex: uint8,
  value: string,
  likes: int16,
  roleShapeId: int16,
  wingShapeId: int16,
  mountShapeId: int16,
  fight: int64,
  chenghaoId: int16,
}

export const RankRequest = question(M.Rank_UpdateInfo, { type: int8 })
export const RankMessage = fromServer(M.Rank_UpdateInfo, { type: int8, rows: list(int8, player) })
/** Players whom the player has liked today. */
export const RankLikesMessage = fromServer(M.Rank_LikesCount, { type: int8, userIds: list(int8, int64) })
export const RankLikeRequest = toServer(M.Rank_UpdatLikes, { type: int8, userId: int64 })
export const RankLikeMessage = fromServer(M.Rank_UpdatLikes, { type: int8, userId: int64, likes: int16 })
export const RankCloseRequest = notice(M.Rank_ClosePanel, {})
export const RankSelfRequest = notice(M.Rank_SendSelf, { type: int8 })
/** The player's own place, or that of the player's club; 0 = not ranked. */
export const RankSelfMessage = fromServer(M.Rank_SendSelf, {
  type: int8,
  club: when(({ type }) => type === CLUBS, record({ ...place, clubCount: uint8, value: string, fight: int64 })),
  rank: when(({ type }) => type !== CLUBS, int8),
})

// Races

export const RaceTimeRequest = notice(M.Rank_Data, { type: int16 })
/** When the race ends, in seconds of server time. */
export const RaceTimeMessage = fromServer(M.Rank_Data, { type: int16, endTime: moment })
export const RaceGiftRequest = toServer(M.Rank_DayAward, { type: int16 })
export const RaceGiftMessage = fromServer(M.Rank_DayAward, { type: int16, claimed: int8 })
