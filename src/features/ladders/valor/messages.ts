import { bool, fromServer, int8, int16, int32, int64, list, moment, purchase, question, string } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const face = { headId: int32, sex: int8, headFrame: int32 }
const home = { userId: int64, nick: string, serverId: int32, serverName: string }
const growth = { star: int16, stage: int16, level: int32 }
const opponent = { userId: int64, rank: int16 }

/** Times in seconds of server time. */
export const ValorBattleTimeMessage = fromServer(M.ValorBattle_Time, {
  dayEndTime: moment,
  seasonEndTime: moment,
  status: int8,
  battleTime: moment,
})
export const ValorBattleInfoMessage = fromServer(M.ValorBattle_Info, { lastOpenDuan: int8, curDuan: int8, rank: int16 })

export const ValorBattleBuyRequest = purchase(M.ValorBattle_Ticket, { count: int16 })
export const ValorBattleTicketMessage = fromServer(M.ValorBattle_Ticket, { ticketCount: int16, boughtCount: int16 })

export const ValorBattleListRequest = question(M.ValorBattle_List, {})
/** The player's group, sorted by rank. */
export const ValorBattleListMessage = fromServer(M.ValorBattle_List, {
  players: list(int8, { rank: int16, userId: int64, nick: string, serverId: int32, ...face }),
})

export const ValorBattleTeamRequest = question(M.ValorBattle_Team, opponent)
/** Template 0 means an empty place. */
export const ValorBattleTeamMessage = fromServer(M.ValorBattle_Team, {
  serverName: string,
  clubName: string,
  fight: int64,
  monsterList: list(int8, { place: int8, tmpId: int32, ...growth }),
})

export const ValorBattleFightRequest = purchase(M.ValorBattle_Fight, opponent, M.ValorBattle_RankChange)
export const ValorBattleFightMessage = fromServer(M.ValorBattle_Fight, {
  isVictory: bool,
  videoId: int64,
  nick: string,
  ...face,
  minePreRank: int16,
  mineCurRank: int16,
  otherPreRank: int16,
  otherCurRank: int16,
})

/** The opponent's rank has changed since the request. */
export const ValorBattleRankChangeMessage = fromServer(M.ValorBattle_RankChange, {})

export const ValorBattleRankRequest = question(M.ValorBattle_Rank, {})
export const ValorBattleRankMessage = fromServer(M.ValorBattle_Rank, {
  ranks: list(int8, { ...home, ...face, duanId: int8, rank: int16, fight: int64, chenghaoId: int16 }),
})

export const ValorBattleLogRequest = question(M.ValorBattle_Log, {})
export const ValorBattleLogMessage = fromServer(M.ValorBattle_Log, {
  logs: list(int8, {
    isWin: bool,
    userId: int64,
    name: string,
    serverId: int32,
    ...face,
    videoId: int64,
    rankStart: int16,
    rankEnd: int16,
  }),
})

export const ValorBattleKingRequest = question(M.ValorBattle_King, {})
/** Style, wing and mount are the ids of looks. */
export const ValorBattleKingMessage = fromServer(M.ValorBattle_King, {
  kings: list(int8, {
    ...home,
    fight: int64,
    sex: int8,
    styleId: int16,
    wingId: int16,
    mountId: int16,
    heroes: list(int8, { place: int8, templateId: int32, ...growth }),
  }),
})
