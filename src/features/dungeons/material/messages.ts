import { fromServer, int8, int16, list, moment, purchase, question, toServer, when } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { awardList } from '#state/itemLayout'

export const MaterialCopyInfoRequest = question(M.Material_Copy_Info, {})
/** End of the opening in seconds of server time. */
export const MaterialCopyInfoMessage = fromServer(M.Material_Copy_Info, {
  groups: list(int16, { group: int8, passIndex: int8, endTime: moment }),
})
export const MaterialCopyBattleRequest = purchase(M.Material_Copy_Battle, { group: int8 })
export const MaterialCopyBattleMessage = fromServer(M.Material_Copy_Battle, {
  result: int8,
  group: int8,
  passIndex: int8,
  awards: when(fight => fight.result === 1, awardList),
})
export const MaterialCopyTimeMessage = fromServer(M.Material_Copy_Time, { ticketCount: int16 })
const sweep = { group: int8, index: int8 }
export const MaterialCopySweepRequest = toServer(M.Material_Copy_Sweep, sweep)
export const MaterialCopySweepMessage = fromServer(M.Material_Copy_Sweep, sweep)
