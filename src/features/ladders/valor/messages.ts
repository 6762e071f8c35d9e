import { fromServer, int8, int16, int32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Times in seconds of server time. */
export const ValorBattleTimeMessage = fromServer(M.ValorBattle_Time, {
  dayEndTime: int32,
  seasonEndTime: int32,
  status: int8,
  battleTime: int32,
})
export const ValorBattleInfoMessage = fromServer(M.ValorBattle_Info, { lastOpenDuan: int8, curDuan: int8, rank: int16 })
