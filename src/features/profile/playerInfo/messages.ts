import { fromServer, int8, int16, int32, int64, list, string, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { otherHero } from '#state/heroLayout'

/** Another player's profile with his heroes. */
export const LookPlayerMessage = fromServer(M.Look_PlayerInfo, {
  userId: int64,
  nick: string,
  headId: uint32,
  headKuang: uint32,
  serverId: uint32,
  level: uint32,
  stage: uint16,
  sex: uint8,
  gate: uint32,
  fight: int64,
  vipLevel: uint8,
  titleLv: int16,
  chenghaoId: int16,
  awakenJieCount: uint16,
  platinsLv: uint32, // level of all star patterns together
  guildId: int64,
  guildName: string,
  friendState: uint8, // 3 = on another server
  ipPlaceName: string,
  serverName: string,
  type: int8, // as in the request
  heroes: list(int8, {
    templateId: int32,
    ...otherHero,
    talents: list(int16, { groupId: int32, level: int16 }),
    talentTuPoId: int32,
  }),
})
