import { bool, fromServer, int8, int16, int32, int64, list, moment, purchase, question, string, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const heroes = list(int8, { place: int8, templateId: int32, star: int16, stage: int16, level: int32 })

export const ArenaTimeRequest = question(M.Arena_Time, {})
/** In seconds of server time. */
export const ArenaTimeMessage = fromServer(M.Arena_Time, { endTime: moment })

export const ArenaRanksRequest = question(M.Arena_Ranks, {})
export const ArenaRanksMessage = fromServer(M.Arena_Ranks, {
  ranks: list(int16, {
    rank: int16,
    userId: int64,
    nick: string,
    serverId: int32,
    level: int16,
    headId: int32,
    sex: int8,
    headFrame: int32,
    score: int32,
    fight: int64,
    chenghaoId: int16,
  }),
})

export const ArenaSelfRankMessage = fromServer(M.Arena_Self_Rank, { rank: int16, score: int32, fight: int64 })
export const ArenaFreeTimesMessage = fromServer(M.Arena_Free_Times, { times: int8 })

/** 0 = the current opponents, 1 = new ones. */
export const ArenaBattleListRequest = question(M.Arena_Battle_List, { kind: int8 })
export const ArenaBattleListMessage = fromServer(M.Arena_Battle_List, {
  opponents: list(uint8, {
    userId: int64,
    nick: string,
    serverId: int32,
    level: int16,
    headId: int32,
    sex: int8,
    rank: int16,
    score: int32,
    fight: int64,
    chenghaoId: int16,
  }),
})

export const ArenaBattleRequest = purchase(
  M.Arena_Battle,
  {
    userId: int64,
    type: int8, // always 1
    skip: int8, // 1 = without a replay
    param: int64, // always 0
  },
  M.Arena_Result,
)
export const ArenaResultMessage = fromServer(M.Arena_Result, {
  type: int8,
  actorScore: int16,
  videoId: int64,
  isWin: bool,
  targetNick: string,
  targetHeadId: int32,
  targetSex: int8,
  targetLevel: int16,
  targetScore: int16,
  awardList: list(int8, int32),
})

export const ArenaLogsRequest = question(M.Arena_Logs, {})
/** The player's own side comes first. */
export const ArenaLogsMessage = fromServer(M.Arena_Logs, {
  logs: list(int8, {
    logId: int64,
    fight: int64,
    rank: int16,
    heroList1: heroes,
    userId2: int64,
    nick2: string,
    level2: int16,
    headId2: int32,
    sex2: int8,
    fight2: int64,
    rank2: int16,
    heroList2: heroes,
    isAttack: bool,
    winScore: int16,
    dateTime: moment,
    videoId: int64,
  }),
})

export const ArenaChallengesNumberMessage = fromServer(M.Arena_Challenges_Number, { count: int8 })
