import {
  bool,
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
  times,
  toServer,
  uint8,
  uint16,
  uint32,
  when,
} from '#core/binary/layout'
import { awardList } from '#state/itemLayout'
import { MessageType as M } from './messageType.table'

// The frames of the common message sender, but for the hero list. Layouts end in Request when the client sends them,
// else in Message.

// Account and system

export const AccountLoginRequest = notice(M.Account_Login, {
  serverId: int32,
  time: moment, // of the account reply
  userName: string,
  sign: string,
  agentId: int16,
  isImei: string,
  orderMD5Type: string,
  deviceId: string,
  empty: string,
  deviceType: string,
  inviteUser: int64,
  inviteServer: int32,
})
export const AccountLoginMessage = fromServer(M.Account_Login, {})
export const AccountHeartBeatRequest = notice(M.Account_HeartBeat, {})
export const AccountHeartBeatMessage = fromServer(M.Account_HeartBeat, {})
/** 1 other log-in, 3 server list, 4 exit, 7 maintenance, else restart. */
export const AccountDisconnectMessage = fromServer(M.Account_Disconnect, { loginOutType: uint8 })
export const OfflineSocketCloseRequest = notice(M.Offline_SocketClose, {})
export const SystemDateMessage = fromServer(M.System_Date, { time: moment })
/** Hours east of UTC, plus 12. */
export const ServerTimeZoneMessage = fromServer(M.Server_TimeZone, { code: int8 })
export const ServerOpenDaysMessage = fromServer(M.Server_Open_Days, { openDay: int16, roleDay: int16 })
export const ClientLogPostMessage = fromServer(M.Client_Log_Post, {})
export const InternalPlayerMessage = fromServer(M.Internal_Player, { internal: int8 })
export const LoginBinFinishMessage = fromServer(M.Login_Bin_Finish, {})
export const CreateRoleMessage = fromServer(M.Create_Role, {})

// The player

export const PlayerInfoMessage = fromServer(M.Player_Info, {
  serverOpenTime: moment,
  serverOpenDay: int16,
  createRoleDay: int16,
  createRoleTime: moment,
  userId: int64,
  serverId: uint32,
  nick: string,
  headId: uint32,
  headKuang: uint32,
  userSex: uint8,
  userLevel: uint32,
  userStage: uint16,
  fight: int64,
  ipPlaceName: string,
  serverVersion: uint32,
  shapeId: int16,
  wingId: int16,
  mountId: int16,
  bulletId: int16,
  serverName: string,
})
/** Kind 1 raises the level by `count`, kind 2 the stage. */
export const PlayerLevelRequest = toServer(M.Player_Level, { kind: uint8, count: int16 })
export const PlayerLevelMessage = fromServer(M.Player_Level, { level: uint32, stage: uint16 })
export const PlayerUpdateFightMessage = fromServer(M.Player_UpdateFight, { fight: int64 })
export const PlayerVipInfoMessage = fromServer(M.Player_VipInfo, { level: uint8, exp: int32 })
export const PlayerVipGiftRequest = toServer(M.Player_VipGift_Info, { level: int8 })
export const PlayerVipGiftMessage = fromServer(M.Player_VipGift_Info, { levels: list(int8, int8) })
export const RechargeInfoMessage = fromServer(M.Recharge_Info, { today: int32, total: int32, real: int32 })
export const ClientPayRequest = toServer(M.Client_Pay, { productId: int32, giftIndex: int32 })
export const IpPlaceMessage = fromServer(M.IP_Place, { name: string })
/** Ids of the passed guide types, joined by ",": always the whole list. */
export const GuideTypeListRequest = notice(M.Guide_Type_List, { types: string })
export const GuideTypeListMessage = fromServer(M.Guide_Type_List, { types: string })
export const PlayerAwakenRequest = toServer(M.Player_Awaken, {})
export const PlayerAwakenMessage = fromServer(M.Player_Awaken, { count: int16 })
export const LeaderPropertyMessage = fromServer(M.Leader_Property_Update, { propertys: list(int8, { id: int16, value: int64 }) })
export const CreateRoleGiftRequest = toServer(M.Create_Role_Gift, {})
export const CreateRoleGiftMessage = fromServer(M.Create_Role_Gift, { state: int8 })
export const RenameTimesRequest = question(M.Player_RenameTimes, {})
export const RenameTimesMessage = fromServer(M.Player_RenameTimes, { state: int8 })
export const RenameRequest = purchase(M.Player_Rename, { sex: uint8, name: string })
export const RenameMessage = fromServer(M.Player_Rename, { result: int8, name: string, sex: int8 })
export const RedemptionCodeRequest = toServer(M.Player_RedemptionCode, { code: string })
export const RedemptionCodeMessage = fromServer(M.Player_RedemptionCode, { state: int8 })
export const LookPlayerRequest = question(M.Look_PlayerInfo, { playerId: int64, serverId: uint32, kind: int8 })
export const PlayerPvpRequest = toServer(M.Player_PVP, { playerId: int64, serverId: int32 })
export const QuestionnaireMessage = fromServer(M.WenJuanStar_Info, { done: int8 })

// Money: copper alone outgrows 32 bits

const amount = { count: uint32 }
export const MoneyGoldMessage = fromServer(M.Money_Glod, amount)
export const MoneyCopperMessage = fromServer(M.Money_Copper, { count: int64 })
export const MoneyTenTemplesMessage = fromServer(M.Money_TenTemples, amount)
export const MoneyPvpMessage = fromServer(M.Money_PVP, amount)
export const MoneyClubMessage = fromServer(M.Money_Club, amount)
export const MoneyXinWenMessage = fromServer(M.Money_XinWen, amount)
export const MoneyValorMessage = fromServer(M.Money_Valor, amount)
export const MoneyFarmMessage = fromServer(M.Money_Farm, amount)
export const MoneyChosenEmperorMessage = fromServer(M.Money_OH_ChosenEemperor, amount)
export const MoneyBalanceMessage = fromServer(M.Money_Balance, amount)
export const MoneyPointsMessage = fromServer(M.Money_Points, amount)

// Heroes and line-ups

/** Kind 0 composes (count 0) or raises to `count` stars, 1 raises the level by `count`, 2 the stage, 3 resets the level. */
export const HeroLevelRequest = toServer(M.Hero_Level, { heroId: int32, kind: uint8, count: int16 })
export const HeroStarUpOneKeyRequest = toServer(M.Hero_Starup_Onekey, { heroIds: list(uint8, int32) })
/** Places 1 to 10, 0 = empty. */
const places = times(10, int32)
export const HeroBattleRequest = toServer(M.Hero_Battle, {
  type: uint16,
  places,
  kind: uint8,
  firstHero: int32,
  secondHero: int32,
})
export const HeroBattleMessage = fromServer(M.Hero_Battle, {
  lineUps: list(int16, { type: int16, places, elves: list(uint8, int32) }),
})
export const ReserveOpenRequest = toServer(M.Reserve_Open, { place: int8 })
export const ReserveOpenMessage = fromServer(M.Reserve_Open, { places: list(int8, int8) })
/** Operation 0 links, 1 releases. */
export const HeroLinkRequest = toServer(M.Player_Roles_Link, { operation: int8, heroId: int32, partnerId: int32 })
export const HeroLinkMessage = fromServer(M.Player_Roles_Link, {
  show: bool,
  links: list(int8, { heroId: int32, partnerId: int32 }),
})

// Growth of heroes and leader whose screens send no other messages

export const GongMingRequest = toServer(M.GongMing_Info, { heroId: int32 })
export const GongMingMessage = fromServer(M.GongMing_Info, { heroes: list(int8, { heroId: int32, star: int16 }) })
export const TitleRequest = purchase(M.Title_Info, {})
export const TitleMessage = fromServer(M.Title_Info, { level: int16 })
export const ChenghaoActivateRequest = purchase(M.Chenghao_JiHuo, { id: int16 })
/** Valid until then, -1 for ever; `isNew` marks the one just activated. */
export const ChenghaoMessage = fromServer(M.Chenghao_JiHuo, { list: list(int16, { id: int16, isNew: bool, endTime: moment }) })
/** With 0 the worn title is taken off. */
export const ChenghaoWearRequest = toServer(M.Chenghao_Wear, { id: int16 })
export const ChenghaoWearMessage = fromServer(M.Chenghao_Wear, { id: int16 })
export const CollectionRequest = toServer(M.Collection_Update, { id: int32 })
export const CollectionMessage = fromServer(M.Collection_Info, { list: list(int16, { id: int32, level: int16 }) })

// Stages

export const GatePassMessage = fromServer(M.Gate_Pass, { gateId: int32 })
export const GatePassResRequest = notice(M.Gate_Pass_Res, {})
export const GatePassResMessage = fromServer(M.Gate_Pass_Res, {
  result: int8,
  awards: when(answer => answer.result === 1, awardList),
})
export const GateOutlinePassMessage = fromServer(M.Gate_Outline_Pass, { gateId: int16, seconds: int32, awards: awardList })
export const GateSkipRequest = toServer(M.Gate_Skip, { option: int8, gateId: int32 })
export const GateSkipMessage = fromServer(M.Gate_Skip, { gateBefore: int32, gateAfter: int32, awards: awardList })

// Notices

export const FloatTipsMessage = fromServer(M.FloatTips, {
  kind: int8,
  text: when(tip => tip.kind === 1, string),
  textId: when(tip => tip.kind !== 1, int32),
})
export const NewsTickerMessage = fromServer(M.NewsTicker_Msg, {
  kind: int8,
  first: when(news => news.kind >= 1 && news.kind <= 3, int8),
  text: when(news => news.kind === 1, string),
  textId: when(news => news.kind === 2 || news.kind === 3, int32),
  last: when(news => news.kind === 3, int8),
})
/** Bit sets among the values use the whole byte. */
export const AllRedDotMessage = fromServer(M.All_RedDot_Update, { pairs: list(int8, { type: uint8, value: uint8 }) })
