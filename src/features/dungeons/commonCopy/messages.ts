import { fromServer, int16, list, purchase, toServer, uint8, when } from '#core/binary/layout'
import { obtained } from '#features/gear/bag/messages'
import { MessageType as M } from '#net/messageType.table'

/** The highest cleared difficulty of a copy group, and the tries used today. */
const state = { group: uint8, passIndex: int16, useTimes: int16 }

export const CommonCopyInfoMessage = fromServer(M.Common_Copy_Info, { groups: list(uint8, state) })
export const CommonCopyFightRequest = purchase(M.Common_Copy_Fight, { group: uint8 })
export const CommonCopyFightMessage = fromServer(M.Common_Copy_Fight, {
  hasAwards: uint8,
  ...state,
  awards: when(fight => fight.hasAwards === 1, list(uint8, obtained)),
})
export const CommonCopySweepRequest = toServer(M.Common_Copy_Sweep, { group: uint8, passIndex: int16 })
export const CommonCopySweepMessage = fromServer(M.Common_Copy_Sweep, state)
