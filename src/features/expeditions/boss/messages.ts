/*
 * Declares the binary layouts of the boss messages: the questions and purchases that the client
 * sends, and what the server sends. The order and the width of the fields are part of the format,
 * so both ends have to change together. Groups of fields that several rows share are spread into
 * them, and an edit to a group changes the layout of each message that uses it.
 */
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
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { awardList } from '#state/itemLayout'

/**
 * Numbered from 1, so lists ordered by kind are read at kind - 1, as BossTypeTab does.
 */
export const BossKind = { day: 1, week: 2, club: 3 } as const
/** The two rankings of the week boss; 0 requests that of the day boss. */
export const WeekRanking = { clubs: 1, players: 2 } as const

/**
 * The place of each spread matters: the week rows put serverName between player and deed, while
 * the day rows have no such field.
 */
const player = { userId: int64, nick: string, headId: int32, sex: int8, headBgId: int32 }
const deed = { fight: int64, hurt: int64, rank: int16 }
const title = { chenghaoId: int16 }

export const ClubBossInfoRequest = question(M.Club_Boss_Info, {})
/** HP in ten-thousandths. */
export const ClubBossInfoMessage = fromServer(M.Club_Boss_Info, { bossId: int16, hp: int16 })

export const ClubBossFightRequest = purchase(M.Club_Boss_Fight, {})
export const ClubBossFightMessage = fromServer(M.Club_Boss_Fight, { isKilled: bool, awards: awardList })

export const ClubBossRankRequest = question(M.Club_Boss_Rank, {})
export const ClubBossRankMessage = fromServer(M.Club_Boss_Rank, { rows: list(int16, { ...player, ...deed, ...title }) })

export const ClubBossTimesMessage = fromServer(M.Club_Boss_Times, { times: int8 })

export const ClubBossLogRequest = question(M.Club_Boss_Log, { bossId: int16 })
export const ClubBossLogMessage = fromServer(M.Club_Boss_Log, { rows: list(int16, { ...player, ...deed }) })

export const BossInfoRequest = question(M.Boss_Info, { kind: int8 })
/** The end is in seconds of server time; rank 0 = none; the damage is the best of the period. */
export const BossInfoMessage = fromServer(M.Boss_Info, {
  kind: int8,
  bossid: int16,
  endTime: moment,
  selfRank: int16,
  hurt: int64,
  serverName: string,
})

export const BossFightRequest = purchase(M.Boss_Fight, { kind: int8 })
export const BossFightMessage = fromServer(M.Boss_Fight, {
  kind: int8,
  rank: int16,
  hurt: int64,
  boxCount: int8,
  awards: awardList,
})

export const BossTimesMessage = fromServer(M.Boss_Times, { kind: int8, times: int8 })

type Head = { kind: number; subKind?: number }
const isDay = ({ kind }: Head) => kind === BossKind.day
/**
 * The day boss is ruled out first, since its ranking carries no subKind.
 */
const isOfClubs = (head: Head) => !isDay(head) && head.subKind === WeekRanking.clubs
const flag = { qizhiId: int32, qizhiBgId: int32 }

export const BossRankRequest = question(M.Boss_Rank_Info, { kind: int8, subKind: int8 })
/**
 * The kind and then the subKind come first, because the conditions below look at them. Kind 1
 * brings dayRows; kind 2 with subKind 1 brings clubRows and ownClub; kind 2 with subKind 2 brings
 * weekRows.
 */
export const BossRankMessage = fromServer(M.Boss_Rank_Info, {
  kind: int8,
  subKind: when((head: Head) => !isDay(head), int8),
  dayRows: when(isDay, list(int16, { ...player, ...deed, ...title })),
  clubRows: when(
    isOfClubs,
    list(int16, { rank: int16, guideId: int64, guideNick: string, ...flag, serverName: string, hurt: int64 }),
  ),
  ownClub: when(isOfClubs, record({ rank: int16, ...flag, guideNick: string, serverName: string, hurt: int64 })),
  weekRows: when(
    (head: Head) => !isDay(head) && !isOfClubs(head),
    list(int16, { ...player, serverName: string, ...deed, ...title }),
  ),
})

export const BossWeekClubRankMessage = fromServer(M.Boss_Week_Club_Rank, { rank: int16 })
