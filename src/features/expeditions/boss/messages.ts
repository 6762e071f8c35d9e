import { fromServer, int8, int16, int32, int64, string, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Kind 1 is the day boss, 2 the week boss. */
export const BossInfoRequest = toServer(M.Boss_Info, { kind: int8 })
/** The end is in seconds; rank 0 = none. */
export const BossInfoMessage = fromServer(M.Boss_Info, {
  kind: int8,
  bossId: int16,
  endTime: int32,
  selfRank: int16,
  maxHurt: int64,
  serverName: string,
})
