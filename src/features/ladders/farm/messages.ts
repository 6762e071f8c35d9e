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
  toServer,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** When the war ends, in seconds of server time. */
export const FarmTimeMessage = fromServer(M.Farm_Open_Time, { endTime: moment })

/** 1 = the main screen opened, 0 = it closed, 2 = the idle output opened. */
export const FarmPanelRequest = notice(M.Farm_Main_Info, { state: int8 })
export const FarmMainMessage = fromServer(M.Farm_Main_Info, {
  canGetCoin: int32,
  canGetScore: int32,
  gotScore: int32,
  handupTime: int32,
})

export const FarmClubsMessage = fromServer(M.Farm_Club_Info, {
  clubs: list(int8, {
    id: int64,
    iconBiaoZi: int32,
    iconBg: int32,
    clubName: string,
    serverId: int32,
    serverName: string,
  }),
})

export const FarmPlayersMessage = fromServer(M.Farm_Player_Info, {
  players: list(int16, {
    id: int64,
    serverId: int32,
    serverName: string,
    clubId: int64,
    fight: int64,
    score: int32,
    scoreUpdateTime: moment,
    farmId: int32,
    occupyTime: moment,
    headId: int32,
    headKuang: int32,
    sex: int8,
    name: string,
  }),
})

export const FarmTeamRequest = question(M.Farm_Fight_Team_Info, { userId: int64 })
export const FarmTeamMessage = fromServer(M.Farm_Fight_Team_Info, {
  userId: int64,
  heroes: list(int8, { place: int8, id: int32, level: int16, star: int16, stage: int16 }),
})

export const FarmOccupyRequest = toServer(M.Farm_Fight_Occupy, { farmId: int32 })
export const FarmAwardRequest = toServer(M.Farm_Get_Award, {})

export const FarmLogRequest = question(M.Farm_Fight_Log, {})
export const FarmLogMessage = fromServer(M.Farm_Fight_Log, {
  fights: list(int8, {
    attackId: int64,
    serverId: int32,
    serverName: string,
    headId: int32,
    headKuang: int32,
    sex: int32,
    name: string,
    isAttackWin: bool,
    time: moment,
    farmId: int32,
  }),
})

export const FarmEnergyRequest = purchase(M.Farm_Buy_Enegy, {})
export const FarmEnergyMessage = fromServer(M.Farm_Buy_Enegy, { enegy: int8, buyCount: int8, nextRecoverTime: moment })

/** The server answers with a replay. */
export const FarmFightRequest = toServer(M.Farm_Start_Fight, { farmId: int32 })
export const FarmAlertMessage = fromServer(M.Farm_BeAttack_Alert, { name: string, farmId: int32 })
export const FarmOccupiedMessage = fromServer(M.Farm_Self_Occupy, { farmId: int32 })
