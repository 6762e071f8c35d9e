import { fromServer, int8, int16, list, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Raises a bond by one level. */
export const FetterSystemRequest = toServer(M.FetterSystem_UpdateInfo, { id: int16 })
/** Raises every bond that can be upgraded. */
export const FetterSystemOneKeyRequest = toServer(M.JiBan_OneKey_Update, {})
/** One-key flag 1 = the answer to `FetterSystemOneKeyRequest`. */
export const FetterSystemMessage = fromServer(M.FetterSystem_UpdateInfo, {
  oneKey: int8,
  bonds: list(int16, { id: int16, level: int16 }),
})
