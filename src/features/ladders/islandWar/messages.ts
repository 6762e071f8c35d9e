import {
  bool,
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  purchase,
  question,
  record,
  string,
  toServer,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const player = { userId: int64, nick: string, serverId: int32, sex: int8 }
const withHead = { ...player, headId: int32, headBgId: int32, fight: int64 }
/** `figureId` and `winId` are the ids of looks. */
const withFigure = { ...player, figureId: int16, winId: int16, fight: int64, rank: int16 }
const isKind = (wanted: number) => (before: { kind: number }) => before.kind === wanted

/** In seconds of server time. */
export const IslandTimeMessage = fromServer(M.IslandWar_Time, { stage: int8, endTime: moment })

/** 0 = sent from the entry screen, 1 = from elsewhere. */
export const IslandOpenRequest = question(M.IslandWar_Open_Info, { mode: int8 })
/** The opponents, by the kind of match. */
export const IslandOpenMessage = fromServer(M.IslandWar_Open_Info, {
  kind: int8,
  // 1: by score
  playerCount: when(isKind(1), int32),
  opponents: when(isKind(1), list(int8, { ...withHead, winScore: int32 })),
  // 2: by rank
  ranked: when(isKind(2), list(int8, withFigure)),
  // 3: the top of the ladder, and the ranks behind it
  front: when(isKind(3), list(int8, withFigure)),
  others: when(isKind(3), list(int8, { ...withHead, rank: int16 })),
})

export const IslandDuanMessage = fromServer(M.IslandWar_Duan_Info, { duanLevel: int8, score: int32, rank: int16 })

export const IslandRefreshRequest = purchase(M.IslandWar_Refresh, {})
/** Free refreshes that are left. */
export const IslandRefreshMessage = fromServer(M.IslandWar_Refresh, { times: int8 })

export const IslandTicketRequest = purchase(M.IslandWar_Ticket, { count: int16 })
export const IslandTicketMessage = fromServer(M.IslandWar_Ticket, { free: int8, bought: int16 })

export const IslandPrepareRequest = question(M.IslandWar_Perpare, { userId: int64, rank: int16 })
export const IslandPrepareMessage = fromServer(M.IslandWar_Perpare, {
  serverNick: string,
  clubNick: string,
  heroes: list(int8, { place: int8, templateId: int32, star: int16, stage: int16, level: int32 }),
})

export const IslandFightRequest = purchase(M.IslandWar_Fight, { userId: int64, rank: int16 })
export const IslandFightMessage = fromServer(M.IslandWar_Fight, {
  /** 1 = the result follows in this message. */
  flag: int8,
  result: when(
    ({ flag }) => flag === 1,
    record({
      isWin: bool,
      enemyNick: string,
      enemySex: int8,
      enemyHeadId: int32,
      enemyHeadBgId: int32,
      myDuanLevel_old: int8,
      myScore_old: int32,
      myRank_old: int16,
      myDuanLevel_new: int8,
      myScore_new: int32,
      myRank_new: int16,
      dayAwardTimes: int16,
    }),
  ),
})

export const IslandLogRequest = question(M.IslandWar_Fight_Log, {})
export const IslandLogMessage = fromServer(M.IslandWar_Fight_Log, {
  fights: list(int8, {
    isWin: bool,
    userId: int64,
    nick: string,
    serverId: int32,
    sex: int8,
    headId: int32,
    headBgId: int32,
    videoId: int64,
    changeDuan: int8,
    changeRank: int16,
    changeScore: int32,
  }),
})

/** 0 = claims all awards that can be claimed. */
export const IslandDuanAwardRequest = toServer(M.IslandWar_Duan_Award, { awardId: int32 })
export const IslandDuanAwardMessage = fromServer(M.IslandWar_Duan_Award, { bestDuan: int8, claimed: list(int8, int32) })

/** Claims the next box. */
export const IslandDayAwardRequest = toServer(M.IslandWar_Day_Award, {})
export const IslandDayAwardMessage = fromServer(M.IslandWar_Day_Award, { earned: int8, claimed: int8 })

export const IslandFightOpenMessage = fromServer(M.IslandWar_Fight_Open, { isOpen: bool })
