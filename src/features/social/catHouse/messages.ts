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
  times,
  toServer,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Times are seconds of server time.

/** The state of the house screen that is sent to the server. */
export const HouseScreen = { shown: 0, hidden: 1, refresh: 2 } as const
/** Purposes of the search. */
export const Search = { invite: 0, help: 1 } as const
export const SearchMode = { refresh: 0, byName: 1, first: 2 } as const
export const InviteResult = { sent: 1, hasHouse: 2, askedToday: 3 } as const
export const HELPED = 1
export const InviteAnswer = { refuse: 0, accept: 1 } as const
export const Parting = { leave: 1, remove: 2 } as const
export const HouseLogType = { joined: 1, left: 2, played: 3, removed: 4 } as const

const search = { mode: int8, name: string }
const face = { userId: int64, nick: string, headId: int32, sex: int8, headFrame: int32 }

export const HouseMessage = fromServer(M.CatHourse_Info, { id: int64, leaderId: int64, memberNum: int8 })
export const MembersRequest = notice(M.CatHourse_Friend, { mode: int8 })
export const MembersMessage = fromServer(M.CatHourse_Friend, { members: list(int8, { ...face, value: int64, copper: int64 }) })
export const EarningsRequest = toServer(M.CatHourse_Get, {})
export const EarningsMessage = fromServer(M.CatHourse_Get, {
  ownEarnings: int64,
  fromMembers: int64,
  getTime: moment,
  idleSeconds: int32,
})
export const PlayRequest = toServer(M.CatHourse_Play, {})
export const PlaysMessage = fromServer(M.CatHourse_Play, { count: int8, time: moment })
export const InviteListRequest = question(M.CatHourse_Invite_List, search)
export const InviteListMessage = fromServer(M.CatHourse_Invite_List, {
  players: list(int8, { userId: int64, nick: string, headId: int32, headFrame: int32, value: int32 }),
})
export const InviteRequest = toServer(M.CatHourse_Invite, { userId: int64 })
export const InviteMessage = fromServer(M.CatHourse_Invite, { result: int8, userId: int64 })
export const HelpListRequest = question(M.CatHourse_Help_List, search)
export const HelpListMessage = fromServer(M.CatHourse_Help_List, {
  players: list(int8, { catHouseId: int64, ...face, value: int32, memberNum: int8 }),
})
export const HelpRequest = toServer(M.CatHourse_Help, { userId: int64 })
export const HelpMessage = fromServer(M.CatHourse_Help, { result: int8 })
export const HouseLogRequest = question(M.CatHourse_Log, {})
export const HouseLogMessage = fromServer(M.CatHourse_Log, {
  lines: list(int8, { time: moment, type: int8, nick: string, value: int64 }),
})
export const InvitationsRequest = question(M.CatHourse_Bei_Invite_List, {})
export const InvitationsMessage = fromServer(M.CatHourse_Bei_Invite_List, {
  players: list(int8, { catHouseId: int64, ...face, value: int32 }),
})
export const AnswerRequest = toServer(M.CatHourse_Bei_Invite_Result, { userId: int64, answer: int8 })
export const AnswerMessage = fromServer(M.CatHourse_Bei_Invite_Result, { result: int8 })
export const PartingRequest = toServer(M.CatHourse_Bei_INVITES_ANSWER, { kind: int8, userId: int64 })

// The raid

export const RaidScreen = { opened: 0, closed: 1 } as const
export const ListChange = { replace: 1, merge: 2, remove: 3 } as const
export const FoodState = { free: 0, held: 1 } as const
export const RaidResult = { accepted: 1, gone: 2, otherHolder: 3 } as const
export const Collection = { giveUp: 0, collect: 1, early: 2 } as const

const heroes = list(int8, { place: int8, templateId: int32, star: int16, stage: int16, level: int32 })
const holder = { userId: int64, nick: string, headId: int32, sex: int8, headBg: int32, fight: int64 }
const side = record({ ...holder, heroes })
const food = { foodId: int64, quality: int8, ...holder, state: int8, robTime: moment, leftTime: int32 }

export const TicketsRequest = notice(M.Rob_Cat_Food_Ticket, { flag: int8 })
export const TicketsMessage = fromServer(M.Rob_Cat_Food_Ticket, { count: int16, time: moment })
export const SlotsMessage = fromServer(M.Rob_Cat_Food_MyInfo, {
  slots: list(int8, { quality: int8, isReceiveCount: int8, foodId: int64, endTime: moment, useHeroIds: list(int8, int32) }),
})
export const FoodsMessage = fromServer(M.Rob_Cat_Food_List, {
  mode: int8,
  foods: when(({ mode }) => mode === ListChange.replace || mode === ListChange.merge, list(int8, food)),
  goneIds: when(({ mode }) => mode === ListChange.remove, list(int8, int64)),
})
export const TargetRequest = question(M.Rob_Cat_Food_RobTar, { foodId: int64, userId: int64 })
export const TargetMessage = fromServer(M.Rob_Cat_Food_RobTar, {
  foodId: int64,
  result: int8,
  team: when(({ result }) => result === RaidResult.accepted, record({ fight: int64, heroes })),
})
export const RaidRequest = toServer(M.Rob_Cat_Food_Battle, {
  foodId: int64,
  quality: int8,
  userId: int64,
  places: times(10, int32),
})
export const RaidMessage = fromServer(M.Rob_Cat_Food_Battle, { foodId: int64, result: int8 })
export const CollectRequest = toServer(M.Rob_Cat_Food_GetAward, { foodId: int64, quality: int8, kind: int8 })
export const CollectMessage = fromServer(M.Rob_Cat_Food_GetAward, {})
export const RaidLogRequest = question(M.Rob_Cat_Food_Record, {})
export const RaidLogMessage = fromServer(M.Rob_Cat_Food_Record, {
  raids: list(int8, { attackerWon: int8, videoId: int64, time: moment, attacker: side, defender: side }),
})
export const BuyTicketsRequest = toServer(M.Rob_Cat_Food_BuyCount, { count: int16 })
export const BuyTicketsMessage = fromServer(M.Rob_Cat_Food_BuyCount, {})
